// Sequences that lead to battles and to upgrades of items and champions.
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "engine/AsyncResult.h"
#include "menus/arena/CArenaBattlesMenu.h"
#include "menus/arena/CArenaEventBanner.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/gear/CItemDetailMenu.h"
#include "menus/gear/CVandBackpackSubmenu.h"
#include "menus/guidance/CGoToControllerBase.h"
#include "menus/guidance/GuidanceRules.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplay.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"

using Guide = CGoToControllerBase;
using EtutorialArrowRotation::Down, EtutorialArrowRotation::Up;

// Shared by ArenaTimer and ArenaBattleButtons. Hero battles and the lucky wheel test the same
// chapter themselves, so a change here doesn't affect them.
static bool HasArena() { return Account().HasReachedChapter(EChapterId::Chapter3); }

// --- The map ---------------------------------------------------------------------------------------------------------

static Routine LeadToBattle(Guide& guide) {
    auto& map = Guide::Page<CMapMenu>();
    co_await guide.OpenMap();
    const EChapterId furthest = Account().playerProgress.MaxSeenChapter;
    // Only a chapter beyond the furthest seen one is changed. If chapter 4 is displayed and 3 is
    // the furthest, the map goes back to 3; if 2 is displayed, it stays.
    if (map.ProgressDisplay()->CurrentChapter() > furthest)
        co_await guide.SelectChapter(furthest);
    guide.ShowArrow(&map.BattleButtonTransform(), Down, 150);
}

bool CGoToControllerBase::BattleButton() { return Begin(LeadToBattle(*this)); }

static Routine LeadToHeroBattle(Guide& guide) {
    auto& map = Guide::Page<CMapMenu>();
    co_await guide.OpenMap();
    // The map completes this when its emphasis is over, and only then does the arrow appear.
    const AsyncResult<> isDone;
    map.EmphasizeHeroBattle(isDone);
    co_await isDone;
    guide.ShowArrow(&map.HeroBattleButtonTransform(), Down, 150, false); // EmphasizeHeroBattle punches the button
}

bool CGoToControllerBase::HeroBattleButton() {
    return Account().HasReachedChapter(EChapterId::Chapter3) && Begin(LeadToHeroBattle(*this));
}

// --- The arena -------------------------------------------------------------------------------------------------------

static Routine LeadToArenaTimer(Guide& guide) {
    auto& events = Guide::Page<CArenaBattlesMenu>();
    co_await guide.SwitchMainTabAndWait(&events);
    co_await guide.ScrollTo(&events, 1);
    guide.ShowArrow(events.TimerTransform(), Up, 30);
    // The text gives the reason for the arrow at the timer. It also appears when LeadToArenaEvents
    // falls back to this sequence.
    Explain("Menu.Arena.Event.NoAttemptsLeft");
}

bool CGoToControllerBase::ArenaTimer() { return HasArena() && Begin(LeadToArenaTimer(*this)); }

static Routine LeadToArenaEvents(Guide& guide) {
    auto& events = Guide::Page<CArenaBattlesMenu>();
    co_await guide.SwitchMainTabAndWait(&events);
    // The loading state belongs to CArenaMenu, not to the page opened above, so the buttons are
    // requested only after that menu has finished.
    while (Guide::Page<CArenaMenu>().IsLoading())
        co_await NextFrame();
    const AsyncResult<std::vector<CArenaEventBanner*>> playable;
    // On false the result is not awaited. The timer sequence then runs inside this one, so it
    // needs no Begin of its own.
    if (!events.GetAvailableBattleButtons(playable)) {
        co_await LeadToArenaTimer(guide);
        co_return;
    }
    co_await playable;
    // Each playable event gets its own arrow, so several can be visible at once.
    for (const CArenaEventBanner* event : playable.Result())
        guide.ShowArrow(event->BattleButtonTransform(), Down, 100);
}

bool CGoToControllerBase::ArenaBattleButtons() { return HasArena() && Begin(LeadToArenaEvents(*this)); }

// --- Items and champions ---------------------------------------------------------------------------------------------

static Routine LeadToItemUpgrade(Guide& guide, EItemId item) {
    auto& gear = Guide::Page<CInventoryMenu>();
    co_await guide.SwitchMainTabAndWait(&gear);
    const EItemType type = CConfigGameValues::items()[item]->type;
    // These numbers must match the order of the backpack's tabs: weapons 0, armour 1, everything
    // else 2.
    const size_t tab = type == EItemType::Weapon ? 0 : type == EItemType::Armor ? 1 : 2;
    co_await guide.SwitchMainTabAndWait(gear.Backpack().Tabs()[tab].Content.Get());
    CMainMenuManager& menus = *CMainMenu::Instance()->MainMenuManager();
    auto* detail = dynamic_cast<CItemDetailMenu*>(menus.GetMenu(EMenuMain::ItemDetail));
    // The cast gives null both for a missing menu and for one of another class. The exception
    // leaves the sequence before an item is set or the menu replaced.
    if (!detail)
        throw Guide::SStepFailed();
    // The item is set before the menu is opened, so that the page doesn't appear with the previous
    // one.
    detail->SetItem(item);
    menus.ReplaceMenu(EMenuMain::ItemDetail);
    // ReplaceMenu gives nothing to wait for here, unlike a tab switch, so a fixed pause lets the
    // page come up before the arrow is placed.
    co_await Seconds(0.5f);
    guide.ShowArrow(&detail->UpgradeButtonTransform(), Down, 70);
}

bool CGoToControllerBase::UpgradeItemButton() {
    const EItemId item = GuidanceRules::ItemToUpgrade();
    // With an item the result is that of Begin. Without one the player is told why nothing
    // happens, and the caller gets false.
    if (item != EItemId::None)
        return Begin(LeadToItemUpgrade(*this, item));
    Explain("Menu.Equip.Tooltip.NothingToUpgrade");
    return false;
}

static Routine LeadToChampion(Guide& guide, EChampionId champion, bool showFailTooltip) {
    auto& page = Guide::Page<CChampionDetailMenu>();
    // The champion is chosen before the switch, so the page already has the right one when it
    // opens.
    page.Set(champion, false, CChampionDetailMenu::EBackButtonBehaviour::Default);
    co_await guide.SwitchMainTabAndWait(&page);
    guide.ShowArrow(page.UpgradeButton().CachedRectTransform(), Down, 70);
    if (!showFailTooltip)
        co_return;
    PointerEvent press;
    page.UpgradeButton().OnClick(press); // the button explains why it is disabled
}

bool CGoToControllerBase::HeroUpgrade(bool current, bool showFailTooltip) {
    const EChampionId chosen = Account().loadout.Champ;
    // Three cases: without `current`, the first champion that can be upgraded; with `current` and
    // the tooltip, the chosen one even if it can't be upgraded, because the button then gives the
    // reason; with `current` alone, the chosen one only if it can be upgraded. None starts no
    // sequence.
    const EChampionId champion = !current ? GuidanceRules::ChampionToUpgrade()
                                 : showFailTooltip || CChampionDetailMenu::CanUpgrade(chosen) ? chosen
                                                                                              : EChampionId::None;
    return champion != EChampionId::None && Begin(LeadToChampion(*this, champion, showFailTooltip));
}
