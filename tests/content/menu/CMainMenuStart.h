#pragma once
#include "data/ids/EBundleId.h"
#include "engine/CExtendedBehaviour.h"
#include <string>

// Signs in at the server inside the game and opens the main menu, as the connecting screen does.
class CMainMenuStart final : public CExtendedBehaviour {
    DESCRIBED(CMainMenuStart)

protected:
    void OnStart() override;

private:
    Routine Begin();

    // authored
    std::string player; // everybody has an account of his own
    std::vector<EBundleId> bundles;
};
