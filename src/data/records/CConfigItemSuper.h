/*
 * Data of a super item with a single bonus that grows with the level. The static methods work on a
 * bare recharge number, so a menu can show the speed without an item.
 */
#pragma once
#include "data/records/CConfigItemBase.h"

// A super item is charged by clearing rooms, and empty after its use.
class CConfigItemSuper final : public CConfigItemBase {
    DESCRIBED(CConfigItemSuper)

public:
    // All is -1, which has every bit set and so includes EmptyRoom when the values are used as
    // flags.
    INNER_ENUM(ESuperItemUseRestriction, int32_t, None = 0, EmptyRoom = 1, All = -1)
    INNER_ENUM(ESuperItemBonus, int32_t, None = 0, Duration = 1, Damage = 2)
    INNER_ENUM(ERechargeSpeed, int32_t, None = 0, Slow = 1, Normal = 2, Fast = 3)

    struct CSuperItemBonusValue {
        DESCRIBED(CSuperItemBonusValue)
        ESuperItemBonus id = ESuperItemBonus::None;
        float value = 0;
        // Added once for each level above 0, up to the item's highest level.
        float increaseByLevel = 0;
    };

    const std::string& Description() const;
    float GetBonusValue(ESuperItemBonus id, int level) const;
    int GetPower(int level) const override;
    // Takes the charges in a run, so a higher number means a faster item.
    static ERechargeSpeed ToRechargeSpeed(float rechargeSpeed);
    static const std::string& GetRechargeSpeedString(float value);

    float rechargeSpeed = 0; // number of charges in a complete run
    bool autoActivate = true;
    CSuperItemBonusValue bonus;
    ESuperItemUseRestriction useRestriction = ESuperItemUseRestriction::None;
};
