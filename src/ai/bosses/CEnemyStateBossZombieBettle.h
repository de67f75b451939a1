#pragma once
#include "ai/bosses/CEnemyStateBossWithThreeAttacks.h"

enum class EEnemyWeapon : int32_t;

// Rings of shots with gaps to escape through: two rings, four that alternate, or rotating arms.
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
    // Angles are relative to the far end of the room, not to the boss's rotation.
    void FireAt(EEnemyWeapon weapon, float angle, float delay) const;
    void OpenShell() const;
};
