#pragma once
#include "agents/explosions/CExplosion.h"

// A whirl of blades.
class CExplosionBlades final : public CExplosion {
    DESCRIBED(CExplosionBlades)

protected:
    void PlaySound() override {}
};
