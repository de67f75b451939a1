#pragma once
#include "battle/traps/CMolotov.h"

// Fire that a hunter has laid. Its own pause is idle: a touch counts by that of whom the fire finds.
class CMolotovSuperItem final : public CMolotov {
    DESCRIBED(CMolotovSuperItem)

public:
    float MinTimeBetweenCollisionDamage() const override { return minTimeBetweenCollisionDamage; }

private:
    float minTimeBetweenCollisionDamage = 1.5f; // authored
};
