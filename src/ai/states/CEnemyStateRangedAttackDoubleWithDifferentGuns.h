/*
 * Adds a second authored weapon to the double attack; the firing itself is inherited.
 */
#pragma once
#include "ai/states/CEnemyStateRangedAttackDouble.h"

enum class EEnemyWeapon : int32_t;

// Fires a different weapon with each hand.
class CEnemyStateRangedAttackDoubleWithDifferentGuns final : public CEnemyStateRangedAttackDouble {
    DESCRIBED(CEnemyStateRangedAttackDoubleWithDifferentGuns)

public:
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    // Read by the inherited SendFireAction just before it fires the second shot.
    EEnemyWeapon GetSecondWeaponId() const override { return secondWeapon; }

private:
    EEnemyWeapon secondWeapon = {}; // authored
};
