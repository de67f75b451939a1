/*
 * Declares a ranged attack that needs two shoot points and lets a subclass choose the second
 * weapon.
 */
#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"

enum class EEnemyWeapon : int32_t;

// Fires two guns, one shortly after the other.
class CEnemyStateRangedAttackDouble : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackDouble)

public:
    size_t ShootPoints() const override { return 2; }

protected:
    void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                        bool playMuzzle) override;
    // An override that returns another weapon must also extend AddWeapons, which lists only the
    // first one.
    virtual EEnemyWeapon GetSecondWeaponId() const { return weapon; }

private:
    float delayBetweenDoubleShoot = 0.1f; // authored
};
