#pragma once
#include "engine/CExtendedBehaviour.h"

// Reserved for phones that show a status bar during the game.
class CIosStatusBar final : public CExtendedBehaviour {
    DESCRIBED(CIosStatusBar)
};
