/*
 * Declares a ranged attack in two stages, where the destruction of the projectile sets off the
 * second.
 */
#pragma once
#include "ai/states/CEnemyStateRangedAttack.h"
#include "data/ids/EEnemyWeapon.h"

// Throws its head, which splits into fragments.
class CEnemyStateRangedAttackZombieDecapited final : public CEnemyStateRangedAttack {
    DESCRIBED(CEnemyStateRangedAttackZombieDecapited)

public:
    void OnStateStart() override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    void OnProjectileDestroy(IProjectile& projectile) override;

private:
    // authored
    int subProjectilesCount = 4;
    // Weapon of the second stage; each destroyed projectile fires it subProjectilesCount times.
    EEnemyWeapon subWeaponId = EEnemyWeapon::ZombieDecapitatedGunScondary;
};
