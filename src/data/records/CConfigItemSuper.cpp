/*
 * Gives the description, bonus and power of a super item, and puts its recharge number into words
 * for display.
 */
#include "data/records/CConfigItemSuper.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/text/Format.h"

DESCRIBE(CConfigItemSuper::CSuperItemBonusValue)
    FIELDS(id, value, increaseByLevel)
END

DESCRIBE(CConfigItemSuper, CConfigItemBase)
    FIELDS(rechargeSpeed, autoActivate, bonus, useRestriction)
    ATTRIBUTES(NEEDED(rechargeSpeed, bonus))
END

const std::string& CConfigItemSuper::Description() const {
    return CTranslation::Instance()->GetText(Format("Item.{0}.Description", static_cast<int>(itemId)));
}

float CConfigItemSuper::GetBonusValue(ESuperItemBonus id, int level) const {
    // An item has one bonus; any other id gives 0, so callers can ask without knowing which one it
    // has.
    return id == bonus.id ? bonus.value + bonus.increaseByLevel * ClampedLevel(level) : 0;
}

int CConfigItemSuper::GetPower(int level) const {
    int rarity = GetPowerRarityBonus();
    // Each level adds a tenth of the rarity bonus: 30 at level 4 gives 30 + 12 = 42.
    return rarity + level * rarity / 10;
}

// Both limits are inclusive: 5 is Slow, 10 is Normal and 10.5 is Fast. None is never returned.
CConfigItemSuper::ERechargeSpeed CConfigItemSuper::ToRechargeSpeed(float rechargeSpeed) {
    if (rechargeSpeed <= 5)
        return ERechargeSpeed::Slow;
    return rechargeSpeed <= 10 ? ERechargeSpeed::Normal : ERechargeSpeed::Fast;
}

const std::string& CConfigItemSuper::GetRechargeSpeedString(float value) {
    // The enumerator's name is a part of the text key, so renaming one also needs a new key.
    return CTranslation::Instance()->GetText("Item.SuperItem.RechargeSpeed." + EnumName(ToRechargeSpeed(value)));
}
