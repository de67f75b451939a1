#pragma once
#include "agents/explosions/CExplosion.h"

// Hit of a boomerang.
class CExplosionBoomerang final : public CExplosion {
    DESCRIBED(CExplosionBoomerang)

protected:
    void PlaySound() override {}
};
