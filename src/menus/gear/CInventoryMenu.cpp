/*
 * Keeps the gear page in step with the account's loadout. Equipping changes the loadout first;
 * then the item's icon flies from its backpack cell to the slot, and the account is brought up to
 * date when the last icon has landed. The count of flying icons is what holds back a redraw of the
 * cells and that update. The loadout is sent to the server when the open page closes, pauses or
 * loses the focus.
 */
#include "menus/gear/CInventoryMenu.h"
#include "account/CLocalUserInfo.h"
#include "data/ids/EItemId.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/gear/CEquipmentSlot.h"
#include "menus/gear/CInventoryItem.h"
#include "menus/gear/CVandBackpackSubmenu.h"
#include "menus/gear/CVandEquipmentSubmenu.h"
#include "menus/gear/CVandInventorySpecs.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "platform/ui/Layout.h"
#include "platform/ui/ScrollView.h"
#include "services/CAnalytics.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CInventoryMenu, CVandScrollTabContent)
    FIELDS(backpack, specs, equipment, upgradeItemsMarker)
    ATTRIBUTES(NEEDED(backpack, specs, equipment))
END

void CInventoryMenu::Init(CVandTabsMenu* menu, int index) {
    // Taken before the backpack is set up, as the base for the offsets passed to SetBottomOffset.
    defaultHeight = ScrollArea()->Content()->GetRect().height;
    backpack->Init(nullptr, 0);
    specs->Init();
    equipment->Init();
    if (upgradeItemsMarker)
        upgradeItemsMarker->Init();
    Account().OnServerRefresh += Bind<&CInventoryMenu::Refresh>(this);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { OnLanguageChanged(); });
    CVandScrollTabContent::Init(menu, index);
    Refresh();
}

void CInventoryMenu::OnLanguageChanged() {
    // The slots' lock texts are set only by their own OnLanguageChanged, not by their Refresh, so
    // both calls are needed.
    equipment->OnLanguageChanged();
    Refresh();
}

CHeroRender& CInventoryMenu::HeroRender() const { return equipment->HeroRender(); }

void CInventoryMenu::Open() {
    CVandScrollTabContent::Open();
    backpack->Open();
    equipment->SetActive(true);
    Refresh();
}

void CInventoryMenu::Close() {
    backpack->Close();
    equipment->SetActive(false);
    specs->StopAnimations();
    // Asked before the base class closes the page. Closing a page that isn't open sends nothing.
    if (IsOpened())
        Account().loadout.SendToServer();
    CVandScrollTabContent::Close();
}

void CInventoryMenu::OnPause(bool isPaused) {
    if (isPaused && IsOpened())
        Account().loadout.SendToServer();
}

// When the player logs out of the desktop, the game may end without another event.
void CInventoryMenu::OnFocus(bool hasFocus) { OnPause(!hasFocus); }

// False as soon as the menu starts to close.
static bool IsDetailOpen() {
    CMainMenuManager* menus = CMainMenu::Instance()->MainMenuManager();
    return menus && menus->IsMenuActive(EMenuMain::ItemDetail) && menus->GetMenu(EMenuMain::ItemDetail)->IsActive();
}

// Cells stay as they are while an item is shown in detail or flies to its slot.
void CInventoryMenu::Refresh() {
    // The specs and the badge below don't depend on the cells and are updated in any case.
    if (IsOpened() && flying == 0 && !IsDetailOpen()) {
        backpack->Refresh();
        equipment->Refresh();
    }
    specs->Refresh();
    RefreshMarker();
    if (IsOpened())
        specs->ResolveAnimations();
}

// --- Equipping -------------------------------------------------------------------------------------------------------

void CInventoryMenu::Equip(EItemId id) {
    // The loadout reports the slot through the callback. While the player still has to choose one,
    // the page scrolls to the slots here; otherwise FlyTo does the scrolling.
    Account().loadout.Equip(id, Bind(this, [this, id](EEquipmentSlotId slot) { FlyTo(slot, id); }));
    if (equipment->IsSelecting())
        ScrollToTop(); // to the slots, where the player chooses
}

void CInventoryMenu::Unequip(EItemId id) {
    Account().loadout.Unequip(id, [this](EEquipmentSlotId slot) { equipment->GetSlot(slot).ShowEmpty(); });
    // Has no effect while icons are flying. The last one to land makes the call for this change
    // too.
    OnChanged();
}

void CInventoryMenu::FlyTo(EEquipmentSlotId slot, EItemId id) {
    ScrollToTop();
    CEquipmentSlot& target = equipment->GetSlot(slot);
    // The loadout already holds the new item, so the slot is emptied by hand until the icon
    // arrives.
    target.ShowEmpty();
    CInventoryItem* cell = backpack->FindCell(id);
    if (!cell)
        return OnChanged();
    // Raised before the flight starts and lowered when it ends. With two icons in the air, the
    // first landing takes it from 2 to 1 and refreshes only its own slot; the second takes it to 0
    // and updates the account.
    flying++;
    backpack->RefreshMarkers(); // the slot isn't free any more
    cell->AnimateFlyingItem(target.IconRect(), Bind(this, [this, &target] {
                                target.Refresh(); // at once: the whole page follows a moment later
                                if (--flying == 0)
                                    OnChanged();
                            }));
}

void CInventoryMenu::OnChanged() {
    if (flying > 0)
        return;
    CLocalUserInfo& account = Account();
    account.GenerateInitialPlayerInfo();
    account.SetDirty();
    account.Cleanup(false, false);
}

// --- Badges and layout -----------------------------------------------------------------------------------------------

void CInventoryMenu::RefreshMarker() {
    if (upgradeItemsMarker)
        upgradeItemsMarker->SetValue(Account().items.UpgradableItems());
}

void CInventoryMenu::RefreshMarkers() {
    RefreshMarker();
    // While the page is open or an icon is flying, the cells must stay, so only their badges are
    // updated.
    if (!IsOpened() && flying == 0)
        backpack->Refresh(); // items received since the last visit have no cell yet, and so no badge
    else
        backpack->RefreshMarkers();
}

void CInventoryMenu::SetBottomOffset(float offset) {
    RectTransform& content = *ScrollArea()->Content();
    // Starts from the default height each time, so offsets don't add up: with a default of 1000,
    // an offset of 300 followed by one of 200 gives 1200.
    content.SetLength(Axis::Y, defaultHeight + offset);
}

void CInventoryMenu::OnOpenEnd() {
    CVandScrollTabContent::OnOpenEnd();
    // Unlock animations wait for this point, when the page has finished opening.
    equipment->ResolveAnimations();
    specs->ResolveAnimations();

    CTutorialMenuController* tutorial = CMainMenu::Instance()->TutorialController();
    // Without a controller the phase is None, so neither branch below can meet a null tutorial.
    const ETutorialState phase = tutorial ? tutorial->RunningPhase() : ETutorialState::None;
    if (phase == ETutorialState::MenuChestPhaseCompleted) {
        backpack->SwitchTabs(-1, false); // the default tab: opening the armour is the next tutorial step
        // The tutorial continues only when the scrolling is done, with the phase as it was when
        // the page opened.
        ScrollTo(0.5f, [tutorial, phase] {
            CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickInventory);
            tutorial->CanContinue(true, 1, phase);
        });
    } else if (phase == ETutorialState::MenuEquipPhaseCompleted || phase == ETutorialState::MenuSkillPhaseCompleted)
        tutorial->CanContinue(true, 1, phase);
}
