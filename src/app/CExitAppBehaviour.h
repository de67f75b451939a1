#pragma once
#include "engine/CExtendedBehaviour.h"

// Ends the game in good order: first the scene, then what outlives scenes, then the app.
class CExitAppBehaviour final : public CExtendedBehaviour {
    DESCRIBED(CExitAppBehaviour)

public:
    void ExitApp();

private:
    Routine KillAll();
};
