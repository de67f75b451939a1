#pragma once
#include "engine/CExtendedBehaviour.h"

// Creates the main menu when its scene is loaded.
class CMenuStarter final : public CExtendedBehaviour {
    DESCRIBED(CMenuStarter)

protected:
    void OnCreate() override;
};
