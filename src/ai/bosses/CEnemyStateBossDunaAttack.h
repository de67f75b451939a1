/*
 * Declares a boss state that takes the timing of its two attacks from the base class and adds the
 * spray.
 */
#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "data/ids/EEnemyWeapon.h"

// Fires a wide spray, in one of two patterns.
class CEnemyStateBossDunaAttack final : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossDunaAttack)

public:
    void OnStateUpdate(int frame) override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(EEnemyWeapon::BosssDuna); }

protected:
    void DoFire1() override;
    // Both patterns fire the same spray, so they differ only in what the base class does around
    // it.
    void DoFire2() override { DoFire1(); }

private:
    int projectilesCount = 5; // authored
};
