#pragma once
#include "agents/explosions/CExplosion.h"

// A cloud of poison.
class CExplosionGreen final : public CExplosion {
    DESCRIBED(CExplosionGreen)

protected:
    void PlaySound() override;
};
