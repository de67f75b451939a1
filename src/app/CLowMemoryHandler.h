#pragma once
#include "engine/CExtendedBehaviour.h"

// Frees unused resources when the phone runs out of memory.
class CLowMemoryHandler final : public CExtendedBehaviour {
    DESCRIBED(CLowMemoryHandler)

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void OnLowMemory();

    double lastResourcesUnloadTime = 0; // foreground time
};
