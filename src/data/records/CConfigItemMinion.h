#pragma once
#include "data/ids/EEquipVisual.h"
#include "data/records/CConfigItemBase.h"

enum class EAbilityId : int32_t;
enum class EAiId : int32_t;
enum class EEnemyWeapon : int32_t;

// A companion that fights beside the hero.
class CConfigItemMinion final : public CConfigItemBase {
    DESCRIBED(CConfigItemMinion)

public:
    static constexpr float C_POWER_BALANC_CONST = 40;

    float GetDamageByLevel(int level) const;
    float GetDPSByLevel(int level) const;
    int GetPower(int level) const override;

    void OnBuild(BuildContext& context);

    EEquipVisual equipVisual = EEquipVisual::None;
    float damage = 0;
    float damageIncreaseByLevel = 0;
    float attackSpeedInSecs = 0; // between two attacks
    float moveSpeed = 0;
    float fireAnimDuration = 0;
    EEnemyWeapon weapon = {};
    EAiId aiId = {};
    EAbilityId ability = {}; // the hero has it while this companion is equipped
};
