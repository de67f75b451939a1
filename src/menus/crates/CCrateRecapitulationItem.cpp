/*
 * Fills one cell of the summary with an icon, a text, a rarity frame and marks for compensation
 * and equipment. The overloads for items and currencies gather their values and pass them to the
 * general Set. They adjust the icon only afterwards, because the general Set assigns its sprite
 * anew.
 */
#include "menus/crates/CCrateRecapitulationItem.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CItemIcon.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CCrateRecapitulationItem, CExtendedBehaviour)
    FIELDS(icon, rarity, text, compensatedSilver, compensationCG, equippedIcon, isWeapon)
    ATTRIBUTES(NEEDED(icon, rarity, text, compensatedSilver, compensationCG, equippedIcon))
END

void CCrateRecapitulationItem::Set(Sprite* newIcon, std::string_view newText, ERarity newRarity, bool isCompensated,
                                   int compensation, bool isEquipped) {
    icon->SetSprite(newIcon);
    text->SetText(newText);
    // The amount is written only when it is visible; a hidden one may keep an old text.
    CExtension::SetEnableCanvas(*compensationCG, isCompensated);
    if (isCompensated)
        compensatedSilver->SetText(GroupDigits(compensation));
    if (const CConfigRarity* look = newRarity == ERarity::None ? nullptr : CResources::GetRarity(newRarity)) {
        // Cells can be filled repeatedly, as the bonus cells are, so the colour must be restored
        // after a currency or an unknown rarity made the frame transparent.
        rarity->SetColor(Color::white);
        rarity->SetSprite(look->ItemFrame(isWeapon));
        rarity->SetMaterial(look->material2D.Get());
    } else
        rarity->SetColor(Color::clear);
    CExtension::SetEnableCanvas(*equippedIcon, isEquipped);
}

void CCrateRecapitulationItem::Set(const CTransportRewardItem& item, std::string_view newText) {
    const auto* look = CResources::GetItemConfig<CConfigItemBase>(item.itemId);
    const STransportItemReward& reward = item.transportItemReward;
    // An unknown item gets no sprite but still its text. Compensation shows if any parts were
    // compensated: with 5 such parts and 100 soft currency, the cell shows 100.
    Set(look ? look->icon.Get() : nullptr, newText, CConfigGameValues::items().GetRarityItem(item.itemId),
        reward.compensatedParts > 0, reward.softCurrency, Account().loadout.IsItemEquipped(item.itemId));
    if (look)
        ShowIcon(*icon, *look);
}

void CCrateRecapitulationItem::Set(const RewardLook::SAmount& coins) {
    Set(nullptr, coins.Text(), ERarity::None, false, 0, false);
    RewardLook::ShowCurrency(*icon, coins.currency);
}

bool CCrateRecapitulationItem::IsWeapon(const CTransportRewardItem& item) {
    // A dynamic_cast of null gives null, so an unknown item counts as no weapon.
    return dynamic_cast<const CConfigItemWeapon*>(CResources::GetItemConfig<CConfigItemBase>(item.itemId)) != nullptr;
}
