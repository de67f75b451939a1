#pragma once
#include "engine/CExtendedBehaviour.h"

// Shuts the game down in order: the scene, the root, the app.
class CExitAppBehaviour final : public CExtendedBehaviour {
    DESCRIBED(CExitAppBehaviour)

public:
    void ExitApp();

private:
    Routine KillAll();
};
