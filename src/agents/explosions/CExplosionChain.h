#pragma once
#include "agents/explosions/CExplosion.h"

// Hit of a chain on the ground.
class CExplosionChain final : public CExplosion {
    DESCRIBED(CExplosionChain)

protected:
    void PlaySound() override {}
};
