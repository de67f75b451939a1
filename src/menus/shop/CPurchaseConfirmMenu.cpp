/*
 * Fills and opens one dialog that is shared by all kinds of purchases. Each public setter for a
 * product picks its visual with Show, fills it, and hands price and callback on to Ask, either
 * directly or through Set, which chooses the coin. Ask stores the callback and opens the menu.
 * Confirm runs the callback and Exit drops it; both then queue the closing of the menu.
 */
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticPerks.h"
#include "data/CItemBonus.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/gear/ItemValues.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/shop/CPurchaseConfirmVisuals.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CPurchaseConfirmMenu, CMenuBase)
    FIELDS(confirmBtn, exitBtn, title, effect, priceText, coinIcon, visuals)
    ATTRIBUTES(NEEDED(confirmBtn, exitBtn, title, effect, priceText, coinIcon))
END

using EVisual = EPurchaseConfirmVisualId;

CMenuBase& CPurchaseConfirmMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    CButtonDebugger::OnClickAddListener(confirmBtn.Get(), Bind<&CPurchaseConfirmMenu::Confirm>(this));
    CButtonDebugger::OnClickAddListener(exitBtn.Get(), Bind<&CPurchaseConfirmMenu::Exit>(this));
    return CMenuBase::Init(manager, isResourceMenu);
}

CPurchaseConfirmMenu& CPurchaseConfirmMenu::Current() {
    CMenuBase* menu = CMainMenu::Instance()->MainMenuManager()->GetMenu(EMenuMain::PurchaseConfirm);
    // The cast below is unchecked and relies on the menu registered under this id being of this
    // class.
    Require(menu, "This main menu has no purchase dialog");
    return static_cast<CPurchaseConfirmMenu&>(*menu);
}

// Shows this visual with the usual title, and hides all others.
template <class V> V* CPurchaseConfirmMenu::Show(EVisual id) {
    title->SetText(CTranslation::Instance()->GetText("Menu.Shop.Confirm.Title"));
    // Only SetItem turns the effect on again, so the text of an earlier item can't remain under
    // another product.
    effect->GetObject().SetActive(false);
    // Stays null if no visual has this id or if it is of another class. The callers then skip
    // filling it, but still open the dialog with the price.
    V* shown = nullptr;
    for (const auto& visual : visuals) {
        // The loop doesn't stop at the match, because the visual of the previous purchase may come
        // later in the list and must be hidden.
        visual->SetVisible(visual->Id() == id);
        if (visual->Id() == id)
            shown = dynamic_cast<V*>(visual.Get());
    }
    return shown;
}

// What armour, an attachment or a super item does, because its icon doesn't show it. Empty for other items.
static std::string EffectOf(const CConfigItemBase& item) {
    // A super item brings its own description, so its bonuses aren't listed.
    if (const auto* super = dynamic_cast<const CConfigItemSuper*>(&item))
        return super->Description();
    std::string lines;
    // One line for each bonus, with a line break only between them. An item without data gives an
    // empty text.
    if (const auto* data = CConfigGameValues::items()[item.itemId])
        for (const CItemBonus& bonus : data->itemBonuses)
            lines += (lines.empty() ? "" : "\n") + Describe(bonus);
    return lines;
}

void CPurchaseConfirmMenu::SetItem(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount, EItemId id) {
    const auto* item = CResources::GetItemConfig<CConfigItemBase>(id);
    // Casting a null item gives null, so an unknown id counts as no weapon and uses the normal
    // visual.
    const bool isWeapon = dynamic_cast<const CConfigItemWeapon*>(item);
    if (auto* visual = Show<CPurchaseConfirmVisualItem>(isWeapon ? EVisual::ItemLong : EVisual::Item))
        visual->Set(amount, id);
    if (item) { // the shop's card only shows a picture
        // Has to follow Show, which sets the usual title and hides the effect.
        title->SetText(item->DisplayName());
        effect->SetText(EffectOf(*item));
        effect->GetObject().SetActive(!effect->GetText().empty());
    }
    Set(goldPrice, silverPrice, std::move(onConfirm));
}

void CPurchaseConfirmMenu::SetShopItem(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount,
                                       int backgroundType, Sprite* icon) {
    if (auto* visual = Show<CPurchaseConfirmVisualShopItem>(EVisual::ShopItem))
        visual->Set(amount, backgroundType, icon);
    Set(goldPrice, silverPrice, std::move(onConfirm));
}

void CPurchaseConfirmMenu::SetChamp(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount, Sprite* icon) {
    if (auto* visual = Show<CPurchaseConfirmVisualChamp>(EVisual::Champ))
        visual->Set(amount, icon);
    Set(goldPrice, silverPrice, std::move(onConfirm));
}

void CPurchaseConfirmMenu::SetWheelSpins(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount) {
    // Without a template argument, Show returns the base class, whose Set writes just the amount.
    if (auto* visual = Show(EVisual::WheelSpins))
        visual->Set(amount);
    Set(goldPrice, silverPrice, std::move(onConfirm));
}

void CPurchaseConfirmMenu::SetPerk(OnConfirm onConfirm, EPerkId id, Sprite* icon) {
    // The name's key is built from the number of the perk: id 7 looks up "Perk.7.Name".
    if (auto* visual = Show<CPurchaseConfirmVisualPerk>(EVisual::Perk))
        visual->Set(CTranslation::Instance()->GetText("Perk." + ToText(static_cast<int>(id)) + ".Name"), icon);
    // The price comes from the perk's data, not from the caller. Set can't be used here, as it
    // knows only gold and silver.
    Ask(PerkPoint, CConfigGameValues::perks()[id].Price, std::move(onConfirm));
}

void CPurchaseConfirmMenu::SetBattlePassNextTier(OnConfirm onConfirm) {
    // Nothing to fill in: this visual is shown as it is.
    Show(EVisual::BattlePassNextTier);
    Set(CAccountRules::tierPrice, 0, std::move(onConfirm));
}

void CPurchaseConfirmMenu::SetBooster(EBoosterId id, int price, OnConfirm onConfirm) {
    if (auto* visual = Show<CPurchaseConfirmVisualBooster>(EVisual::Booster))
        visual->Set(id);
    Set(price, 0, std::move(onConfirm));
}

void CPurchaseConfirmMenu::Set(int goldPrice, int silverPrice, OnConfirm onConfirm) {
    // The larger price also decides the coin: 80 gold and 0 silver asks for 80 gold, 0 and 500 for
    // 500 silver. Equal prices, even 0 and 0, count as silver.
    Ask(silverPrice >= goldPrice ? Silver : Gold, std::max(goldPrice, silverPrice), std::move(onConfirm));
}

void CPurchaseConfirmMenu::Ask(ECoin coin, int price, OnConfirm newOnConfirm) {
    onConfirm = std::move(newOnConfirm);
    // The coin's number selects the picture, so the order of ECoin must match the images of
    // coinIcon.
    coinIcon->SetImage(coin);
    priceText->SetText(GroupDigits(price));
    Manager()->OpenMenu(EMenuMain::PurchaseConfirm);
}

void CPurchaseConfirmMenu::Confirm() {
    // The callback is taken out before it runs, so another click while the menu is closing finds
    // none and can't buy twice.
    if (OnConfirm action = std::exchange(onConfirm, nullptr))
        action();
    QueuCloseThisMenu();
}

void CPurchaseConfirmMenu::Exit() {
    // Releases what the callback has captured, and makes a late click on the confirm button do
    // nothing.
    onConfirm = nullptr;
    QueuCloseThisMenu();
}
