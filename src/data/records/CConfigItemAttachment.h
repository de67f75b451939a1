/*
 * An item with damage but no attack rate; its damage and power grow with the level.
 */
#pragma once
#include "data/records/CConfigItemBase.h"

class CConfigItemAttachment final : public CConfigItemBase {
    DESCRIBED(CConfigItemAttachment)

public:
    /* GetPower multiplies the damage by 10 and divides it by this. */
    static constexpr float C_POWER_BALANC_CONST = 20;

    float GetDamageByLevel(int level) const;
    int GetPower(int level) const override;

    void OnBuild(BuildContext& context);

    float Damage = 0;
    float DamageIncreaseByLevel = 0;
};
