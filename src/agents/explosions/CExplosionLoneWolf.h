#pragma once
#include "agents/explosions/CExplosion.h"

// Impact of the wolf; visual only, because the projectile does the damage.
class CExplosionLoneWolf final : public CExplosion {
    DESCRIBED(CExplosionLoneWolf)

public:
    bool DoExplosionDamage() const override { return false; }

protected:
    void PlaySound() override {}
};
