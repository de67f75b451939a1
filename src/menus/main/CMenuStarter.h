#pragma once
#include "engine/CExtendedBehaviour.h"

// Sets up the main menu as soon as its scene stands.
class CMenuStarter final : public CExtendedBehaviour {
    DESCRIBED(CMenuStarter)

protected:
    void OnCreate() override;
};
