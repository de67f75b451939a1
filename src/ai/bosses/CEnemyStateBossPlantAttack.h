#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"
#include "data/ids/EEnemyWeapon.h"

// Fires a spray with one lane left open, or rows of thorns in a fan.
class CEnemyStateBossPlantAttack final : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossPlantAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 2; }

protected:
    void DoFire1() override;
    void DoFire2() override { Fire2A(); }

private:
    void Fire2A();

    // authored
    int projectilesCount = 0; // of the spray; the fan has a tenth of them as rows
    EEnemyWeapon attack1Weapon = EEnemyWeapon::BossPlant1;
    EEnemyWeapon attack2Weapon = EEnemyWeapon::BossPlant2;

    bool stopFiringAnimPlayed = false;
};
