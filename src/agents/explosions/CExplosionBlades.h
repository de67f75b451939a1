#pragma once
#include "agents/explosions/CExplosion.h"

// Hit of the hero's spinning blades.
class CExplosionBlades final : public CExplosion {
    DESCRIBED(CExplosionBlades)

protected:
    void PlaySound() override {}
};
