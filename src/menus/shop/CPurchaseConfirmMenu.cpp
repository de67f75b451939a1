#include "menus/shop/CPurchaseConfirmMenu.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/shop/CPurchaseConfirmVisuals.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "platform/text/Text.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CPurchaseConfirmMenu, CMenuBase)
    FIELDS(confirmBtn, exitBtn, priceText, coinIcon, visuals)
END

using EVisual = EPurchaseConfirmVisualId;

CMenuBase& CPurchaseConfirmMenu::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    CButtonDebugger::OnClickAddListener(confirmBtn.Get(), Bind<&CPurchaseConfirmMenu::Confirm>(this));
    CButtonDebugger::OnClickAddListener(exitBtn.Get(), Bind<&CPurchaseConfirmMenu::Exit>(this));
    return CMenuBase::Init(pManager, pIsResourceMenu);
}

CPurchaseConfirmMenu& CPurchaseConfirmMenu::Current() {
    CMenuBase* menu = CMainMenu::Instance()->MainMenuManager()->GetMenu(EMenuMain::PurchaseConfirm);
    Require(menu, "This main menu asks nobody");
    return static_cast<CPurchaseConfirmMenu&>(*menu);
}

// This one, and no other.
template <class V> V* CPurchaseConfirmMenu::Show(EVisual id) {
    V* shown = nullptr;
    for (const auto& visual : visuals) {
        visual->SetVisible(visual->Id() == id);
        if (visual->Id() == id)
            shown = dynamic_cast<V*>(visual.Get());
    }
    return shown;
}

void CPurchaseConfirmMenu::SetItem(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount, EItemId pId) {
    bool isWeapon = dynamic_cast<const CConfigItemWeapon*>(CResources::GetItemConfig<CConfigItemBase>(pId));
    if (auto* visual = Show<CPurchaseConfirmVisualItem>(isWeapon ? EVisual::ItemLong : EVisual::Item))
        visual->Set(pAmount, pId);
    Set(pGoldPrice, pSilverPrice, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::SetShopItem(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount,
                                       int pBackgroundType, Sprite* pIcon) {
    if (auto* visual = Show<CPurchaseConfirmVisualShopItem>(EVisual::ShopItem))
        visual->Set(pAmount, pBackgroundType, pIcon);
    Set(pGoldPrice, pSilverPrice, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::SetChamp(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount,
                                    Sprite* pIcon) {
    if (auto* visual = Show<CPurchaseConfirmVisualChamp>(EVisual::Champ))
        visual->Set(pAmount, pIcon);
    Set(pGoldPrice, pSilverPrice, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::SetWheelSpins(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount) {
    if (auto* visual = Show(EVisual::WheelSpins))
        visual->Set(pAmount);
    Set(pGoldPrice, pSilverPrice, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::SetPerk(OnConfirm pOnConfirm, EPerkId pId, Sprite* pIcon) {
    if (auto* visual = Show<CPurchaseConfirmVisualPerk>(EVisual::Perk))
        visual->Set(CTranslation::Instance()->GetText("Perk." + ToText(static_cast<int>(pId)) + ".Name"), pIcon);
    Ask(PerkPoint, CConfigGameValues::perks()[pId].Price, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::SetBattlePassNextTier(OnConfirm pOnConfirm) {
    Show(EVisual::BattlePassNextTier);
    Set(CAccountRules::tierPrice, 0, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::SetBooster(EBoosterId pId, int pPrice, OnConfirm pOnConfirm) {
    if (auto* visual = Show<CPurchaseConfirmVisualBooster>(EVisual::Booster))
        visual->Set(pId);
    Set(pPrice, 0, std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::Set(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm) {
    Ask(pSilverPrice >= pGoldPrice ? Silver : Gold, std::max(pGoldPrice, pSilverPrice), std::move(pOnConfirm));
}

void CPurchaseConfirmMenu::Ask(ECoin coin, int price, OnConfirm pOnConfirm) {
    onConfirm = std::move(pOnConfirm);
    coinIcon->SetImage(coin);
    priceText->SetText(Grouped(price));
    Manager()->OpenMenu(EMenuMain::PurchaseConfirm);
}

void CPurchaseConfirmMenu::Confirm() {
    if (OnConfirm action = std::exchange(onConfirm, nullptr))
        action();
    QueuCloseThisMenu();
}

void CPurchaseConfirmMenu::Exit() {
    onConfirm = nullptr;
    QueuCloseThisMenu();
}
