/*
 * Shows one perk and handles the tap on its buy button. Init must come first, because it sets the
 * id and the menu that the other methods use. Refresh then derives the look from the account. A
 * tap is checked against the rules, may go through a confirmation dialog, and is checked again in
 * Buy before the menu carries out the purchase.
 */
#include "menus/skills/CPerkItem.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CResources.h"
#include "data/records/CConfigPerk.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/skills/CSkillsMenu.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "services/UiSounds.h"
#include "ui/widgets/CTweener.h"
#include "ui/widgets/FitText.h"

DESCRIBE(CPerkItem, CExtendedBehaviour)
    FIELDS(icon, title, description, pointsPrice, minLevel, locked, checkmark, buyButton, background, buyLook, bought,
           greyText, redText)
    ATTRIBUTES(NEEDED(icon, title, description, pointsPrice, minLevel, locked, checkmark, buyButton, background,
                      buyLook, bought))
END

void CPerkItem::Init(const CConfigPerk& perk, CSkillsMenu& menu) {
    id = perk.id;
    parentMenu = &menu;
    icon->SetSprite(perk.icon.Get());
    CButtonDebugger::OnClickAddListener(buyButton.Get(), Bind<&CPerkItem::button_Buy>(this));
}

void CPerkItem::Refresh() {
    // One purchase can meet the requirements of other perks, so this is asked again on each
    // refresh. A hidden item skips the rest, and its texts are filled when it appears.
    GetObject().SetActive(SkillRules::AreRequirementsMet(id));
    if (!GetObject().IsActive())
        return;
    const CConfigPerk* perk = CResources::GetPerkConfig(id);
    const auto& data = CConfigGameValues::perks()[id];
    title->SetText(CTranslation::Instance()->GetText(perk->NameLangKey()));
    FitText(*title, 40);
    description->SetText(CTranslation::Instance()->GetText(perk->DescriptionLangKey(), ToText(data.Value)));
    FitText(*description, 34);

    const bool isOwned = Account().HasPerk(id);
    // Owning comes before the level, so exactly one of checkmark, lock and buy button is active.
    // With a minimum of 10, a player of level 9 sees the lock and one of level 10 the button,
    // unless the perk is owned.
    const bool isLocked = !isOwned && Account().GetRealLevel() < data.MinimumPlayerLevel;
    checkmark->SetActive(isOwned);
    locked->SetActive(isLocked);
    buyButton->GetObject().SetActive(!isOwned && !isLocked);
    background->SetImage(isOwned ? 1 : 0);
    minLevel->SetText(GroupDigits(data.MinimumPlayerLevel));
    pointsPrice->SetText(GroupDigits(data.Price));
    // A refusal changes only the price colour and the look of the button. The button itself stays
    // active, so that a tap can explain the reason.
    const bool canBuy = SkillRules::CheckPerk(id) == SkillRules::ERefusal::None;
    pointsPrice->SetColor(canBuy ? greyText : redText);
    buyLook->SetImage(canBuy ? 0 : 1);
}

void CPerkItem::button_Buy() {
    if (const auto refusal = SkillRules::CheckPerk(id); refusal != SkillRules::ERefusal::None)
        return Explain(SkillRules::TextKey(refusal));
    auto* confirm = dynamic_cast<CPurchaseConfirmMenu*>(
        CMainMenu::Instance()->MainMenuManager()->GetMenu(EMenuMain::PurchaseConfirm));
    // The first perk of the tutorial is bought without a dialog, which keeps the player on the
    // page with the tutorial step. The same path serves when there is no dialog to show.
    if (Account().tutorialState == ETutorialState::MenuSkillPhaseCompleted || !confirm)
        return Buy();
    confirm->SetPerk(Bind<&CPerkItem::Buy>(this), id, icon->GetSprite());
}

void CPerkItem::Buy() {
    if (SkillRules::CheckPerk(id) != SkillRules::ERefusal::None)
        return; // the account has changed while the dialog was open
    bought->Tween();
    CMainMenu::Instance()->PlaySound(UiSounds::loss);
    // BuyPerk ends with a refresh of the whole menu, this item included, so the new state needn't
    // be set here.
    parentMenu->BuyPerk(id);
}

// The menu hands this rect to the tutorial step in which the first perk is bought.
RectTransform* CPerkItem::BuyPlate() const { return RectTransform::Of(&buyButton->GetTransform()); }
