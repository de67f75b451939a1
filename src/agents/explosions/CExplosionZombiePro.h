#pragma once
#include "battle/traps/CMolotov.h"

// A fighter who blows himself up and leaves a pool behind.
class CExplosionZombiePro final : public CMolotov {
    DESCRIBED(CExplosionZombiePro)

public:
    bool DoExplosionDamage() const override { return true; }
};
