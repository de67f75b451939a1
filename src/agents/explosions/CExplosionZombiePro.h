#pragma once
#include "battle/traps/CMolotov.h"

// A fighter that blows itself up and leaves burning ground behind.
class CExplosionZombiePro final : public CMolotov {
    DESCRIBED(CExplosionZombiePro)

public:
    bool DoExplosionDamage() const override { return true; }
};
