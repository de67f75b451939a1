#pragma once
#include "battle/traps/CMolotov.h"

// Fire that a hunter has laid: it burns enemies more often.
class CMolotovSuperItem final : public CMolotov {
    DESCRIBED(CMolotovSuperItem)

public:
    float MinTimeBetweenCollisionDamage() const override { return minTimeBetweenCollisionDamage; }

private:
    float minTimeBetweenCollisionDamage = 1.5f; // authored
};
