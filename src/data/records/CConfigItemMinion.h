#pragma once
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EEquipVisual.h"
#include "data/records/CConfigItemBase.h"

// A companion who fights beside the hero.
class CConfigItemMinion final : public CConfigItemBase {
    DESCRIBED(CConfigItemMinion)

public:
    static constexpr float C_POWER_BALANC_CONST = 40;

    float GetDamageByLevel(int pLevel) const;
    float GetDPSByLevel(int pLevel) const;
    int GetPower(int pLevel) const override;

    void OnBuild(BuildReport& report);

    EEquipVisual equipVisual = EEquipVisual::None;
    float damage = 0;
    float damageIncreaseByLevel = 0;
    float attackSpeedInSecs = 0; // from attack to attack
    float moveSpeed = 0;
    float fireAnimDuration = 0;
    EEnemyWeapon weapon = EEnemyWeapon::None;
    EAiId aiId = EAiId::None;
    EAbilityId ability = EAbilityId::None; // he brings it into the run
};
