#pragma once
#include "agents/explosions/CExplosion.h"

// A boil that bursts.
class CExplosionPimple final : public CExplosion {
    DESCRIBED(CExplosionPimple)

protected:
    void PlaySound() override {}
};
