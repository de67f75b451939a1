#pragma once
#include "data/ids/EBundleId.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

// Signs in at the local server and opens the main menu, as the connecting screen does.
class CMainMenuStart final : public CExtendedBehaviour {
    DESCRIBED(CMainMenuStart)

protected:
    void OnStart() override;

private:
    Routine Begin();

    // authored
    std::string player; // each name has an account of its own
    std::vector<EBundleId> bundles;
};
