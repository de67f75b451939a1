/*
 * Fills the detail menu for one owned item and carries out the player's upgrades, equipping and
 * comparing. SetItem stores the id and rebuilds head, rows and ability through Show(false), while
 * an upgrade goes through Show(true), which keeps the rows so that their numbers can count.
 * Upgrades change the local account at once and collect in upgradeOrders until FinalizeUpgrade
 * sends them, which happens before cycling, comparing and closing. lockInput is set by Init, by
 * closing and by equipping, and only MenuOpenEnd clears it, so taps during the transitions do
 * nothing.
 */
#include "menus/gear/CItemDetailMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemSuper.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/menus/CUiMenuEscapeAbility.h"
#include "menus/gear/CInventoryItem.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/gear/CItemCompareMenu.h"
#include "menus/gear/CItemDetailUpgradeButton.h"
#include "menus/gear/CItemDetailUpgradeRequirements.h"
#include "menus/gear/CItemProgress.h"
#include "menus/gear/CItemView.h"
#include "menus/gear/CRarityLook.h"
#include "menus/gear/CVandBackpackSubmenu.h"
#include "menus/gear/GearRules.h"
#include "menus/gear/ItemValues.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/CAnalytics.h"

DESCRIBE(CItemDetailMenu, CMenuBase)
    FIELDS(rowContainer, rowTemplate, dividerTemplate, minionAbility, abilityName, upgradeRequirements, upgradeButton,
           equipBtn, closeBtn, compareButton, nextButton, previousButton, compareButtonImage, nameText, powerText,
           levelText, equipBtnText, Description, rarity, levelSlider, partsProgress, view, burst, extraLabels)
    ATTRIBUTES(NEEDED(rowTemplate, dividerTemplate, minionAbility, abilityName, upgradeRequirements, upgradeButton,
                      equipBtn, closeBtn, compareButton, nextButton, previousButton, compareButtonImage, nameText,
                      powerText, levelText, equipBtnText, Description, rarity, levelSlider, partsProgress, view, burst,
                      extraLabels))
END

namespace {
constexpr uint32_t forgeSound = 2062295234;
constexpr ETutorialState tutorialPhase = ETutorialState::MenuChestPhaseCompleted;

// Null when there is no tutorial controller or when it runs another phase, so one test is enough
// for callers.
CTutorialMenuController* RunningTutorial() {
    CTutorialMenuController* tutorial = CMainMenu::Instance()->TutorialController();
    return tutorial && tutorial->RunningPhase() == tutorialPhase ? tutorial : nullptr;
}
} // namespace

CMenuBase& CItemDetailMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    // Stays locked until MenuOpenEnd, so the upgrade, equip, compare and close buttons ignore taps
    // before the menu is fully open.
    lockInput = true;
    inventoryMenu = CMainMenu::Instance()->GetMenu<CInventoryMenu>();
    view->Init();
    // The button calls the first action for a normal upgrade and the second one after an ad has
    // given parts or silver, and again when the server has answered.
    upgradeButton->Init([this] { button_Upgrade(); }, [this] { Redraw(); });
    CMenuBase::Init(manager, isResourceMenu);
    CButtonDebugger::OnClickAddListener(closeBtn.Get(), Bind<&CItemDetailMenu::Close>(this));
    CButtonDebugger::OnClickAddListener(equipBtn.Get(), Bind<&CItemDetailMenu::button_Equip>(this));
    CButtonDebugger::OnClickAddListener(compareButton.Get(), Bind<&CItemDetailMenu::button_Compare>(this));
    CButtonDebugger::OnClickAddListener(nextButton.Get(), Bind(this, [this] { Cycle(true); }));
    CButtonDebugger::OnClickAddListener(previousButton.Get(), Bind(this, [this] { Cycle(false); }));
    // An answer can change level and parts of the shown item, so the menu is filled again from the
    // account.
    Account().upgradeOrders.OnAnswered += Bind<&CItemDetailMenu::Redraw>(this);
    return *this;
}

// --- Display ---------------------------------------------------------------------------------------------------------

void CItemDetailMenu::SetItem(EItemId id) {
    itemId = id;
    const CPlayerLoadout& loadout = Account().loadout;
    itemsToCompare = loadout.GetItemsForComparing(id);
    // Empty slots come as None. Without them, empty() means that nothing is equipped to compare
    // with: {None, A} becomes {A}, and {None, None} becomes an empty list.
    std::erase(itemsToCompare, EItemId::None);
    const bool isWorn = loadout.IsItemEquipped(id);
    // Cycle steps through the backpack, so a worn item gets no arrows.
    nextButton->GetObject().SetActive(!isWorn);
    previousButton->GetObject().SetActive(!isWorn);
    equipBtnText->SetText(
        CTranslation::Instance()->GetText(isWorn ? "Menu.ItemDetail.Unequip" : "Menu.ItemDetail.Equip"));
    const bool isSuper = CResources::GetItemConfig<CConfigItemSuper>(id);
    // Image 1 is the disabled look, for the same three cases that button_Compare refuses. The
    // button still takes taps, because the refusal is explained in a tooltip.
    compareButtonImage->SetImage(isWorn || isSuper || itemsToCompare.empty() ? 1 : 0);
    Show(false);
}

// The response may arrive after the menu has closed.
void CItemDetailMenu::Redraw() {
    // SetItem destroys and creates rows, which a closed menu doesn't need. The caller of SetItem
    // fills them before the next opening.
    if (IsActive())
        SetItem(itemId);
}

// With onlyUpdate, just the parts that depend on the level are set again, and the rows stay alive
// for their animation. An item without config or no longer owned leaves the display as it was.
void CItemDetailMenu::Show(bool onlyUpdate) {
    const auto* config = CResources::GetItemConfig<CConfigItemBase>(itemId);
    const auto* own = Account().items[itemId];
    if (!config || !own)
        return;
    ShowHead(*config, own->Level, onlyUpdate);
    ShowRows(ValuesOf(*config, own->Level), onlyUpdate);
    if (!onlyUpdate)
        ShowAbility(*config);
}

void CItemDetailMenu::ShowHead(const CConfigItemBase& config, int level, bool onlyUpdate) {
    const CConfigStaticItem& table = CConfigGameValues::items();
    const int highest = table.GetMaxLevelItem(itemId);
    if (!onlyUpdate) {
        view->Show(config);
        nameText->SetText(config.DisplayName());
        rarity->Set(itemId);
    }
    powerText->SetText(GroupDigits(config.GetPower(level)));
    partsProgress->Show(*Account().items[itemId]);
    // Levels count from 0 inside and from 1 on screen. Level 4 with a highest level of 9 reads
    // "5/10", and the slider stands at 5 / 10 = 0.5.
    levelText->SetText(
        Format("{0} {1}/{2}", CTranslation::Instance()->GetText("Menu.ItemDetail.Level"), level + 1, highest + 1));
    levelSlider->SetValue(static_cast<float>(level + 1) / static_cast<float>(highest + 1));
    extraLabels->SetActive(level < highest);
    // Must run after every change of level, parts or silver, because the button derives its state
    // and its ad offers from the account here.
    upgradeButton->Set(itemId, level);
    upgradeRequirements->Set(level, itemId);
    if (onlyUpdate)
        for (Transform* bar : {&levelSlider->GetTransform(), &partsProgress->GetTransform()}) {
            // Ends a punch that is still running, so that quick upgrades don't start the next one
            // from a bar that is already scaled.
            Tweens::Complete(bar);
            Tweens::PunchScale(bar, {0.2f, 0.2f, 0}, 0.5f);
        }
}

void CItemDetailMenu::ShowName(bool state) { nameText->GetTransform().Parent()->GetObject().SetActive(state); }

void CItemDetailMenu::ShowRows(const std::vector<SItemValue>& values, bool onlyUpdate) {
    if (!onlyUpdate) {
        // The exchange empties the member before the old rows are destroyed, so the list never
        // holds destroyed rows and the new ones start at index 0.
        for (const auto& row : std::exchange(currentRows, {}))
            Destroy(&row->GetObject());
        for (const auto& divider : std::exchange(currentDividers, {}))
            Destroy(divider.Get());
        for (const SItemValue& value : values) {
            // The divider is created before its row, as the order of creation in the container
            // puts it above that row.
            if (value.isBelowLine)
                currentDividers.push_back(Instantiate(dividerTemplate, rowContainer.Get()));
            currentRows.push_back(Instantiate(rowTemplate, rowContainer.Get()));
        }
    }
    // Rows and values are matched by index. An update therefore relies on ValuesOf giving the same
    // values in the same order at each level; the double bound guards against lists of different
    // length.
    for (size_t i = 0; i < values.size() && i < currentRows.size(); i++) {
        const SItemValue& value = values[i];
        if (value.bonus != EItemSpecialBonus::None)
            currentRows[i]->SetSpecial(value.bonus, value.current, onlyUpdate);
        else
            currentRows[i]->Set(value.type, value.current, value.upgrade, value.max, onlyUpdate, value.hasPerk);
    }
}

// Companions show an ability, super items a description.
void CItemDetailMenu::ShowAbility(const CConfigItemBase& config) {
    const auto* super = dynamic_cast<const CConfigItemSuper*>(&config);
    Description->SetText(super ? super->Description() : "");
    Description->GetObject().SetActive(super);
    const auto* minion = dynamic_cast<const CConfigItemMinion*>(&config);
    // Stays null for anything but a companion and for a companion without ability, and then the
    // whole ability block is hidden.
    const CConfigAbility* ability =
        minion && minion->ability != EAbilityId::None ? CResources::GetAbilityConfig(minion->ability) : nullptr;
    minionAbility->GetObject().SetActive(ability);
    if (ability) {
        minionAbility->Init(ability->GetSprite(0), minion->ability, this);
        abilityName->SetText(CTranslation::Instance()->GetText(ability->titleLangKey()));
    }
}

RectTransform& CItemDetailMenu::UpgradeButtonTransform() const { return *upgradeButton->CachedRectTransform(); }

void CItemDetailMenu::Cycle(bool up) {
    // Pending upgrades are sent and the burst is stopped while itemId is still the old item; only
    // then does SetItem replace it.
    FinalizeUpgrade();
    HideBurst();
    SetItem(inventoryMenu->Backpack().GetNextOfSameType(itemId, {}, up, false));
}

// --- Upgrading -------------------------------------------------------------------------------------------------------

bool CItemDetailMenu::CanUpgrade() const {
    const GearRules::ERefusal refusal = GearRules::CheckUpgrade(itemId);
    // Some results have an empty text. Then no tooltip appears, but a refusal still makes this
    // return false.
    if (const char* key = GearRules::TextKey(refusal, itemId); *key)
        Explain(key);
    return refusal == GearRules::ERefusal::None;
}

void CItemDetailMenu::button_Upgrade() {
    if (lockInput || !CanUpgrade())
        return;
    CLocalUserInfo& account = Account();
    // A copy, because UpdateItem below changes the entry. Price, threshold and new level must all
    // come from the level before the upgrade. For example, level 3 with 12 parts and a threshold
    // of 10 becomes level 4 with 2 parts left.
    const CLocalInfoItems::CLocalInfoItem own = *account.items[itemId];
    account.upgradeOrders.Take(itemId, own.Level + 1); // first, so that an older response can't undo the payment
    CMainMenu::Instance()->PlaySound(forgeSound);
    CMainMenu::Instance()->StatusBar()->IncreaseSilver(-GearRules::FinalUpgradePrice(own.Level), false,
                                                       ECurrencyModificationSource::UpgradeItem);
    upgradeRequirements->AddBonus();
    account.items.UpdateItem(itemId, own.Level + 1,
                             own.Parts - CConfigGameValues::items().GetLevelUpThreshold(own.Level).amount);
    // Runs after silver and parts are booked, so that head, rows and upgrade button already show
    // what the next level needs.
    UpdateItem();
    burst->Stop(); // the one of the last upgrade may still play
    burst->Play();
}

void CItemDetailMenu::FinalizeUpgrade() {
    // Sends what button_Upgrade has collected, so several taps in a row needn't each wait for the
    // server. The status bar is then refreshed from the account.
    Account().upgradeOrders.Send();
    CMainMenu::Instance()->StatusBar()->Refresh();
}

// Otherwise it would continue behind the next item.
void CItemDetailMenu::HideBurst() {
    burst->Stop();
    burst->Apply();
}

// --- Equipping and comparing -----------------------------------------------------------------------------------------

void CItemDetailMenu::button_Equip() {
    // Sets the lock and tests its old value in one step, so a double tap can't equip and then
    // unequip. The lock stays until the menu has opened again.
    if (std::exchange(lockInput, true))
        return;
    // The step was stored by MenuOpenEnd and may be gone or finished by now, hence both tests.
    if (equipTutorialStep && equipTutorialStep->IsActive())
        equipTutorialStep->Complete(false);
    if (RunningTutorial())
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickVestEquip);
    QueuCloseThisMenu();
    if (Account().loadout.IsItemEquipped(itemId))
        inventoryMenu->Unequip(itemId);
    else
        inventoryMenu->Equip(itemId);
}

CItemCompareMenu* CItemDetailMenu::CompareMenu() {
    // Looked up at the first use and then kept. The result is null if the manager has no menu of
    // that type, so the caller tests it.
    if (!compareMenu)
        compareMenu = dynamic_cast<CItemCompareMenu*>(Manager()->GetMenu(EMenuMain::ItemComparison));
    return compareMenu.Get();
}

void CItemDetailMenu::button_Compare() {
    if (lockInput)
        return;
    // The first matching reason wins: a worn super item is reported as equipped, not as a super
    // item.
    if (Account().loadout.IsItemEquipped(itemId))
        return Explain("Menu.Compare.SelectedIsEquipped");
    if (CResources::GetItemConfig<CConfigItemSuper>(itemId))
        return Explain("Menu.Compare.SelectedIsSuperItem");
    if (itemsToCompare.empty())
        return Explain("Menu.Compare.NotEquipped");
    // TrySet prepares the comparison and may refuse. Upgrades are sent and the menu is opened only
    // after it has agreed.
    if (CompareMenu() && CompareMenu()->TrySet(itemsToCompare, itemId)) {
        FinalizeUpgrade();
        Manager()->OpenMenu(EMenuMain::ItemComparison);
    }
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CItemDetailMenu::Close() {
    // Shares the lock with button_Equip, so the menu is queued for closing once, whichever button
    // is tapped first.
    if (!std::exchange(lockInput, true))
        QueuCloseThisMenu();
}

EMenuResult CItemDetailMenu::CanCloseByEscape() {
    // Denied during any running tutorial, not just the phase used here, and while the menu opens
    // or closes.
    return CMainMenu::Instance()->IsTutorialRunning() || lockInput ? EMenuResult::Denied : EMenuResult::Success;
}

void CItemDetailMenu::MenuOpenStart() {
    // Opening this menu is what tutorial step 2 waits for, so the step is completed before the
    // animation ends.
    if (const auto* tutorial = CMainMenu::Instance()->TutorialController())
        if (CTutorialMenuStep* step = tutorial->GetDynamicStep(2, tutorialPhase))
            step->Complete(false);
    view->SetActive(true);
    CMenuBase::MenuOpenStart();
}

void CItemDetailMenu::MenuOpenEnd() {
    // Cleared before the tutorial continues below, because its next step asks for a tap on the
    // equip button.
    lockInput = false;
    CMenuBase::MenuOpenEnd();
    if (CTutorialMenuController* tutorial = RunningTutorial()) {
        // Step 3 points at the equip button, whose transform is handed over only now that the
        // opening has ended. button_Equip completes the step.
        equipTutorialStep = tutorial->GetDynamicStep(3, tutorialPhase);
        if (equipTutorialStep)
            equipTutorialStep->SetDynamic(*RectTransform::Of(&equipBtn->GetTransform()), true);
        tutorial->CanContinue(true, 3, tutorialPhase);
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickVest);
    }
}

void CItemDetailMenu::MenuCloseStart() {
    lockInput = true;
    CMenuBase::MenuCloseStart();
    // The last chance to send the upgrades of this visit. The inventory is refreshed afterwards,
    // so that it shows the new levels as it reappears.
    FinalizeUpgrade();
    inventoryMenu->Refresh();
}

void CItemDetailMenu::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    view->SetActive(false); // only now: the model fades out with the menu
    HideBurst();
}
