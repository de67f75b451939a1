#pragma once
#include "ai/bosses/CEnemyStateBossWithThreeAttacks.h"

enum class EEnemyWeapon : int32_t;

// Rings of shots all round, whose gaps one must find: two, four that change places, or arms that turn.
class CEnemyStateBossZombieBettle final : public CEnemyStateBossWithThreeAttacks {
    DESCRIBED(CEnemyStateBossZombieBettle)

public:
    void OnAnimEvent(int event) override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    void DoFire1() override;
    void DoFire2() override;
    void DoFire3() override;

private:
    // Angles begin at the far end of the hall, wherever he looks.
    void FireAt(EEnemyWeapon weapon, float angle, float delay) const;
    void OpenShell() const;
};
