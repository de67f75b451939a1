#pragma once
#include "engine/CExtendedBehaviour.h"

// Frees what nobody uses when the phone runs short of memory.
class CLowMemoryHandler final : public CExtendedBehaviour {
    DESCRIBED(CLowMemoryHandler)

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void OnLowMemory();

    float lastResourcesUnloadTime = 0; // real time
};
