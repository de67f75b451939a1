#pragma once
#include "agents/explosions/CExplosion.h"

// A fighter that blows itself up.
class CExplosionZombie final : public CExplosion {
    DESCRIBED(CExplosionZombie)

protected:
    void PlaySound() override;
};
