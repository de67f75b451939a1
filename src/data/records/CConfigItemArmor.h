#pragma once
#include "data/ids/EArmorType.h"
#include "data/ids/EEquipVisual.h"
#include "data/records/CConfigItemBase.h"
#include <functional>
#include <vector>

class CConfigItemArmor final : public CConfigItemBase {
    DESCRIBED(CConfigItemArmor)

public:
    static constexpr float C_POWER_BALANC_CONST = 25;

    float GetHealthByLevel(int level) const;
    int GetPower(int level) const override;

    void OnBuild(BuildContext& context);

    EArmorType armorType = EArmorType::None;
    float maxHealth = 0;
    float maxHealthIncreaseByLevel = 0;
    std::vector<EEquipVisual> equipVisual; // boots: left and right

    // The account answers with its level of the skill ArmorQuality, -1 for none. Unset, armour is worth its plain
    // health.
    static std::function<int()> armorQualityLevel;
};
