#pragma once
#include "agents/explosions/CExplosion.h"

// A wolf that lands; his bite does the damage.
class CExplosionLoneWolf final : public CExplosion {
    DESCRIBED(CExplosionLoneWolf)

public:
    bool DoExplosionDamage() const override { return false; }

protected:
    void PlaySound() override {}
};
