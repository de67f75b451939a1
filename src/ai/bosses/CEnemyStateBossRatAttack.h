#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "data/ids/EEnemyWeapon.h"

// A fan of thorns that sweeps from right to left. Its second attack, rolling, is a state of its own.
class CEnemyStateBossRatAttack final : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossRatAttack)

public:
    static constexpr float SHOW_PROJECTILE_DISTANCE = 2;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(weapon); }

protected:
    void DoAttack2() override { GoToState(EEnemyStateId::RootMotionAttack); }
    void DoFire1() override;
    void DoFire2() override;

private:
    // authored
    int normalFireProjectilesCount = 5;
    float normalDelayBetweenFires = 0.1f;
    float normalFireAngle = 45;
    EEnemyWeapon weapon = EEnemyWeapon::BosssRat;
};
