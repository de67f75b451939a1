#pragma once
#include "battle/traps/CMolotov.h"

// Fire of a champion's super item. Its `minTimeBetweenCollisionDamage` has no effect: the interval of the collider that
// it finds counts.
class CMolotovSuperItem final : public CMolotov {
    DESCRIBED(CMolotovSuperItem)

public:
    float MinTimeBetweenCollisionDamage() const override { return minTimeBetweenCollisionDamage; }

private:
    float minTimeBetweenCollisionDamage = 1.5f; // authored
};
