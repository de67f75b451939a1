#pragma once
#include "agents/explosions/CExplosion.h"

// A die that bursts; visual only.
class CExplosionDice final : public CExplosion {
    DESCRIBED(CExplosionDice)

public:
    bool DoExplosionDamage() const override { return false; }

protected:
    void PlaySound() override {}
};
