/*
 * Declares the attack state that adds a shared spray, a fan and a closing animation to the
 * three-attack base class.
 */
#pragma once
#include "ai/bosses/CEnemyStateBossWithThreeAttacks.h"

// Declaring the enum with its underlying type is enough for the reference in AddWeapons, and must
// match the definition.
enum class EEnemyWeapon : int32_t;

// The stronger plant: two kinds of spray, and fans whose rows alternate.
class CEnemyStateBossPlantBuffAttack final : public CEnemyStateBossWithThreeAttacks {
    DESCRIBED(CEnemyStateBossPlantBuffAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 2; }

protected:
    void DoFire1() override;
    void DoFire2() override;
    void DoFire3() override;

private:
    // A plain function pointer, so a lambda passed here can't capture anything.
    void Spray(int count, float (*delay)(int index, int count));

    // authored
    int projectilesCountFire1 = 100, projectilesCountFire2 = 75, projectilesCountFire3 = 50;

    // Cleared in OnStateStart.
    bool stopFiringAnimPlayed = false;
};
