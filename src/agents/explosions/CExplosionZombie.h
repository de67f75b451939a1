#pragma once
#include "agents/explosions/CExplosion.h"

// A fighter who blows himself up.
class CExplosionZombie final : public CExplosion {
    DESCRIBED(CExplosionZombie)

protected:
    void PlaySound() override;
};
