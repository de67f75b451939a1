#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "data/ids/EEnemyWeapon.h"

// Three shots at the hero, or a full circle, one shot at a time.
class CEnemyStateBossLaserAttack final : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossLaserAttack)

public:
    static constexpr float SHOW_PROJECTILE_DISTANCE = 4;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(weapon); }

protected:
    void DoFire1() override;
    void DoFire2() override;

private:
    void Shoot(Vec3 direction, float delay);

    EEnemyWeapon weapon = EEnemyWeapon::BossLaserGun; // authored
};
