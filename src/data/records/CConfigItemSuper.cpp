#include "data/records/CConfigItemSuper.h"
#include "engine/texts/CTranslation.h"
#include "platform/text/Format.h"

DESCRIBE(CConfigItemSuper::CSuperItemBonusValue)
    FIELDS(id, value, increaseByLevel)
END

DESCRIBE(CConfigItemSuper, CConfigItemBase)
    FIELDS(rechargeSpeed, autoActivate, bonus, useRestriction)
END

const std::string& CConfigItemSuper::Description() const {
    return CTranslation::Instance()->GetText(Format("Item.{0}.Description", static_cast<int>(itemId)));
}

float CConfigItemSuper::GetBonusValue(ESuperItemBonus pBonus, int pLevel) const {
    return pBonus == bonus.id ? bonus.value + bonus.increaseByLevel * HeldLevel(pLevel) : 0;
}

int CConfigItemSuper::GetPower(int pLevel) const {
    int rarity = GetPowerRarityBonus();
    return rarity + pLevel * rarity / 10;
}

CConfigItemSuper::ERechargeSpeed CConfigItemSuper::ToRechargeSpeed(float pRechargeSpeed) {
    if (pRechargeSpeed <= 5)
        return ERechargeSpeed::Slow;
    return pRechargeSpeed <= 10 ? ERechargeSpeed::Normal : ERechargeSpeed::Fast;
}

const std::string& CConfigItemSuper::GetRechargeSpeedString(float pValue) {
    return CTranslation::Instance()->GetText("Item.SuperItem.RechargeSpeed." + EnumName(ToRechargeSpeed(pValue)));
}
