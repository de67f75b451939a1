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

    float GetHealthByLevel(int level) const; // includes the account's skill ArmorQuality
    int GetPower(int level) const override;

    void OnBuild(BuildContext& context);

    EArmorType armorType = EArmorType::None;
    float maxHealth = 0;
    float maxHealthIncreaseByLevel = 0;
    std::vector<EEquipVisual> equipVisual; // boots: left and right

    // Returns the account's level of the skill ArmorQuality, or -1 without it. If this isn't set, the skill doesn't
    // count.
    static std::function<int()> armorQualityLevel;
};
