#pragma once
#include "agents/explosions/CExplosion.h"

// Where a boomerang strikes.
class CExplosionBoomerang final : public CExplosion {
    DESCRIBED(CExplosionBoomerang)

protected:
    void PlaySound() override {}
};
