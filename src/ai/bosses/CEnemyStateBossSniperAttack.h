#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "data/ids/EEnemyWeapon.h"

// Two shots at the hero, or one on each side of him. The stronger variant's shots bounce off the walls.
class CEnemyStateBossSniperAttack final : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossSniperAttack)

public:
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(weapon); }
    size_t ShootPoints() const override { return 3; }

protected:
    void DoFire1() override;
    void DoFire2() override;

private:
    Vec3 AimFrom(int shootPoint) const;

    EEnemyWeapon weapon = EEnemyWeapon::BossSniper; // authored
};
