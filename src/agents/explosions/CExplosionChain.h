#pragma once
#include "agents/explosions/CExplosion.h"

// Where a chain lashes the ground.
class CExplosionChain final : public CExplosion {
    DESCRIBED(CExplosionChain)

protected:
    void PlaySound() override {}
};
