/*
 * Fills the price panel for an item's next level with the parts, the silver, the gold bonus and
 * the two level labels. Set reads the step from the item table, compares it with what the account
 * owns and remembers the level. AddBonus pays the gold of that remembered level, so it belongs to
 * the last Set call: once Set has run with the raised level, the bonus would be that of the
 * following step.
 */
#include "menus/gear/CItemDetailUpgradeRequirements.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/ToLocalUpper.h"
#include "menus/gear/CItemIcon.h"
#include "menus/gear/GearRules.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"
#include "services/ECurrencyModificationSource.h"

DESCRIBE(CItemDetailUpgradeRequirements, CExtendedBehaviour)
    FIELDS(partsNumber, upgradePriceText, upgradeBonusText, upgradeBonus, upgradeBonusCoin, itemIcon, upgradeFrom,
           upgradeTo, maxedOut, enabledTextColor, disabledTextColor)
    ATTRIBUTES(NEEDED(partsNumber, upgradePriceText, upgradeBonusText, upgradeBonus, itemIcon, upgradeFrom, upgradeTo,
                      maxedOut))
END

void CItemDetailUpgradeRequirements::Set(int level, EItemId item) {
    currentLevel = level;
    const CConfigStaticItem& table = CConfigGameValues::items();
    const auto& step = table.GetLevelUpThreshold(level);
    const bool isMaxLevel = level >= table.GetMaxLevelItem(item);
    GetObject().SetActive(!isMaxLevel);
    maxedOut->SetActive(isMaxLevel);
    // The hidden texts keep their former values here, but currentLevel has already changed.
    if (isMaxLevel)
        return;

    const auto* own = Account().items[item];
    const int price = GearRules::FinalUpgradePrice(level);
    auto show = [this](Text& text, int amount, bool suffices) {
        text.SetText(GroupDigits(amount));
        text.SetColor(suffices ? enabledTextColor : disabledTextColor);
    };
    // An item that is not in the account has no entry, and its parts then count as too few even if
    // the step needs 0.
    show(*partsNumber, step.amount, own && own->Parts >= step.amount);
    show(*upgradePriceText, price, Account().Silver() >= price);
    upgradeBonus->SetActive(step.goldBonus > 0);
    upgradeBonusText->SetText("+" + GroupDigits(step.goldBonus));

    const std::string word = " " + ToLocalUpper(CTranslation::Instance()->GetText("Menu.ItemDetail.LevelShort"));
    // Levels are stored from 0 but shown from 1: at stored level 3 the labels read 4 and 5.
    upgradeFrom->SetText(ToText(level + 1) + word);
    upgradeTo->SetText(ToText(level + 2) + word);

    itemIcon->Set(item);
}

void CItemDetailUpgradeRequirements::AddBonus() {
    CMainMenu::Instance()->StatusBar()->IncreaseGold(
        CConfigGameValues::items().GetLevelUpThreshold(currentLevel).goldBonus, true,
        ECurrencyModificationSource::UpgradeItemGoldBonus, upgradeBonusCoin.Get());
}
