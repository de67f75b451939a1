/*
 * Plays the tutorials of the main menu, each a list of steps that highlight one element.
 * StartTutorial moves the account past what the player already knows, and TryRun starts
 * DoRunSequence if the next tutorial is due. For each step the sequence waits for the page's
 * permission, given through CanContinue, scrolls to the target and keeps the step shown until it
 * completes. Each end of the sequence goes through EndSequence, which unlocks scrolling and
 * releases the input. `phaseRunning` differs from None exactly while a sequence runs.
 */
#include "menus/guidance/CTutorialMenuController.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/TutorialSteps.h"
#include "menus/guidance/CTutorialHighlight.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/map/CMapMenu.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CTutorialMenuController, CExtendedBehaviour)
    FIELDS(chestSequence, equipSequence, skillSequence, perkSequence, lookAroundDelay)
END

using enum ETutorialState;

constexpr float longestWait = 5; // seconds to wait for a step that can't be shown
// Presses on the highlighted element without effect, after which the tutorial gives up.
constexpr int uselessPresses = 2;
constexpr float timeAfterPresses = 1.5f; // seconds after the last of them

static CMainMenu& Menu() { return *CMainMenu::Instance(); }
static CMainTabs* Pages() { return Menu().MainTabs(); }

void CTutorialMenuController::Init() {
    // Without the highlight menu the pointer stays null, and TryRun then refuses to start
    // anything.
    CMainMenuManager* menus = Menu().MainMenuManager();
    if (menus && menus->HasMenu(EMenuMain::TutorialHighlight))
        highlightMenu = static_cast<CTutorialHighlight*>(menus->GetMenu(EMenuMain::TutorialHighlight));
}

void CTutorialMenuController::OnDestroy() {
    if (phaseRunning != None)
        CVandScrollTabContent::SetScrollingEnabled(true); // static, so it would also affect the next main menu
}

ETutorialState CTutorialMenuController::GetLastState() { return tutorialSteps.back(); }

ETutorialState CTutorialMenuController::GetNextState(ETutorialState currentState) {
    // The last state is its own successor. A state that isn't in the list also leads to the last
    // one, which ends the tutorials.
    const auto current = std::ranges::find(tutorialSteps, currentState);
    return current == tutorialSteps.end() || current + 1 == tutorialSteps.end() ? tutorialSteps.back() : *(current + 1);
}

// --- Selecting the tutorial ------------------------------------------------------------------------------------------

void CTutorialMenuController::StartTutorial() {
    if (phaseRunning != None) { // new account data has arrived during the tutorial and blocked the input
        const Steps& steps = *SequenceOf(phaseRunning);
        // Only a step that is already active is activated again; one that still waits for its page
        // is left to the running sequence.
        if (CTutorialMenuStep* step = steps[static_cast<size_t>(currentStepInSequence)].Get(); step && step->IsActive())
            step->SetActive(true);
        return;
    }
    CLocalUserInfo& account = Account();
    if (CConfigDebug::Switches().skipTutorial == ESkiptutorial::SkipMenu)
        account.SetTutorialState(GetLastState(), false);
    // Skip what the player has already done by himself.
    const auto knows = [&account](ETutorialState state) {
        // Each line pairs a state with proof that the player knows what the tutorial after it
        // teaches. IngamePhaseCompleted isn't listed, so the chest tutorial isn't skipped here.
        return (state == MenuChestPhaseCompleted && !account.loadout.WeaponOnly()) ||
               (state == MenuEquipPhaseCompleted && account.HasAnySkill()) ||
               (state == MenuSkillPhaseCompleted && account.HasAnyPerk());
    };
    // A loop, since one account can have done several of these things and may pass more than one
    // state.
    while (knows(account.tutorialState))
        account.SetTutorialState(GetNextState(account.tutorialState), true);
    if (Pages() && HasCompleted(account.tutorialState, MenuPerkPhaseCompleted))
        Pages()->LockInner(CMainTabs::EPage::Skills, 1, false, false);
    if (account.tutorialState != GetLastState() && !SequenceOf(account.tutorialState))
        Log::Error(Format("Invalid tutorial phase: {0}", account.tutorialState), this);
    // If a tutorial starts, the input is left to its sequence; otherwise nothing else here would
    // release it.
    if (!TryRun(account.tutorialState))
        ReleaseInput();
}

static bool OwnsArmor() {
    return std::ranges::any_of(Account().items.GetAllItems(), [](const auto* item) {
        // An item whose id has no configured data is ignored.
        const auto* data = CConfigGameValues::items()[item->Id];
        return data && data->type == EItemType::Armor;
    });
}

// Apart from the first, a tutorial needs something to practise with: armor to equip or a point to
// spend. With 0 free skill points the skill tutorial doesn't start, the state stays, and the next
// StartTutorial checks again.
bool CTutorialMenuController::IsDue(ETutorialState phase) const {
    const CLocalUserInfo& account = Account();
    return phase == IngamePhaseCompleted || (phase == MenuChestPhaseCompleted && OwnsArmor()) ||
           (phase == MenuEquipPhaseCompleted && account.FreeSkillPoints() > 0) ||
           (phase == MenuSkillPhaseCompleted && account.FreePerkPoints() > 0);
}

bool CTutorialMenuController::TryRun(ETutorialState phase) {
    const Steps* steps = SequenceOf(phase);
    const auto isThere = [](const Ref<CTutorialMenuStep>& step) { return static_cast<bool>(step); };
    // One missing step rejects the whole sequence, rather than letting it break off halfway.
    if (!steps || steps->empty() || !std::ranges::all_of(*steps, isThere) || !highlightMenu || !IsDue(phase))
        return false;
    if (CMainTabs* pages = Pages(); pages && phase == MenuSkillPhaseCompleted)
        pages->LockInner(CMainTabs::EPage::Skills, 1, false, true);
    Menu().HideMarkers();
    // Must be set before the routine starts, because CanContinue ignores calls while this is None
    // and EndSequence finds the steps through it.
    phaseRunning = phase;
    currentStepInSequence = 0;
    sequence = StartRoutine(DoRunSequence(*steps));
    return true;
}

const CTutorialMenuController::Steps* CTutorialMenuController::SequenceOf(ETutorialState phase) const {
    // A tutorial is filed under the state that precedes it, not the one it leads to: the equip
    // sequence runs while the state is MenuChestPhaseCompleted.
    switch (phase) {
    case IngamePhaseCompleted:
        return &chestSequence;
    case MenuChestPhaseCompleted:
        return &equipSequence;
    case MenuEquipPhaseCompleted:
        return &skillSequence;
    case MenuSkillPhaseCompleted:
        return &perkSequence;
    default:
        return nullptr;
    }
}

CTutorialMenuStep* CTutorialMenuController::GetDynamicStep(int stepNumber, ETutorialState phase) const {
    const Steps* steps = SequenceOf(phase);
    if (!steps)
        Log::Error("Invalid tutorial step", this);
    // With three steps, 0 to 2 are valid; -1 and 3 give null without an error message.
    return steps && stepNumber >= 0 && stepNumber < static_cast<int>(steps->size())
               ? (*steps)[static_cast<size_t>(stepNumber)].Get()
               : nullptr;
}

// --- Running a tutorial ----------------------------------------------------------------------------------------------

void CTutorialMenuController::CanContinue(bool goesOn, int stepNumber, ETutorialState phase) {
    if (phaseRunning == None)
        return;
    // -1 stands for whichever step is current, and phase None for whichever tutorial is running.
    // While step 1 runs, a call for step 2 is logged and leaves `canContinue` as it was. Passing
    // false withdraws a permission given earlier.
    if (stepNumber == -1 || (stepNumber == currentStepInSequence && (phase == None || phase == phaseRunning)))
        canContinue = goesOn;
    else
        Log::Warning(Format("Attempting to run incorrect tutorial step\nExpected step: {0} Requested step: {1}\n"
                            "Expected sequence: {2} Requested sequence: {3}",
                            currentStepInSequence, stepNumber, phaseRunning, phase),
                     this);
}

// Each tutorial starts on the map. Waits while another page slides in.
Routine CTutorialMenuController::GoToMap() {
    constexpr int map = static_cast<int>(CMainTabs::EPage::Map);
    CMainTabs* pages = Pages();
    for (float waited = 0; pages && waited < longestWait; waited += Time::RealDelta()) {
        // SwitchTabs isn't called during a slide. If the map can't be reached in time, the
        // sequence goes on regardless, and WaitForPage decides whether the first step can be
        // shown.
        if (!pages->IsSwitching() && !pages->SwitchTabs(map, true))
            co_return; // the map is open
        co_await NextFrame();
    }
}

// Scrolls the page until the whole target is visible, with space for the highlight's frame.
static void BringIntoView(RectTransform& target) {
    constexpr float margin = 48;
    auto* page = target.InParents<CVandScrollTabContent>(true);
    if (!page || !page->ScrollArea())
        return;
    const RectTransform& window = *RectTransform::Of(&page->ScrollArea()->GetTransform());
    // The height that doesn't fit in the window. It turns a distance into a share of the scroll
    // range; if it isn't positive, the page has nothing to scroll, and the check below also avoids
    // dividing by zero.
    const float hidden = page->ScrollArea()->Content()->GetRect().height - window.GetRect().height;
    const std::array<Vec3, 4> corners = target.Corners();
    // Both values are how far the target sticks out past an edge, margin included. If the window's
    // lower edge is at -400 and the target's at -500, `below` is 100 + 48 = 148.
    const float below = window.GetRect().y - window.ToLocal(Vec2{corners[0].x, corners[0].y}).y + margin;
    const float above = window.ToLocal(Vec2{corners[2].x, corners[2].y}).y - window.GetRect().Top() + margin;
    // Larger positions are further up. With `hidden` 1000 and `below` 148, a page at 1 scrolls to
    // 0.852. If the target sticks out on both sides, its upper edge wins.
    if (hidden > 0 && (below > 0 || above > 0))
        page->ScrollTo(Clamp01(page->ScrollArea()->Vertical() + (above > 0 ? above : -below) / hidden));
}

// The steps are taken by value, so the coroutine has its own list across all the waits.
Routine CTutorialMenuController::DoRunSequence(Steps steps) {
    co_await GoToMap();
    for (size_t i = 0; i < steps.size(); i++) {
        currentStepInSequence = static_cast<int>(i);
        co_await WaitForPage(steps[i]);
        // False after WaitForPage means that it gave up or that the step is gone, so past this
        // line the step exists. The permission isn't used up: it also holds for later steps until
        // it is withdrawn.
        if (!canContinue)
            co_return EndSequence();
        // WaitForPage may have released the input for a dialog; the player mustn't move the page
        // while it scrolls to the target.
        Menu().BlockInput();
        BringIntoView(*steps[i]->Target());
        co_await Seconds(lookAroundDelay);
        co_await Menu().WaitForTurn(ETurn::News);
        // Locked only after the scrolling and the delay, so that the target then stays where it
        // was brought.
        LockScrolling(true);
        // Copies share one state: the listener's copy completes the result that ShowStep polls and
        // that is checked below.
        const AsyncResult<> complete;
        // The step may have been destroyed during the waits above.
        if (steps[i])
            steps[i]->onComplete += Bind(steps[i].Get(), [complete] { complete(); });
        co_await ShowStep(steps[i], complete);
        // ShowStep also returns when it gives up. The account's state then stays as it is, so the
        // tutorial can be started again later.
        if (!complete.IsDone())
            co_return EndSequence();
        Log::Info(Format("Tutorial step {0} complete", i), this);
        steps[i]->onComplete.RemoveAllListeners();
        // Covers the gap until the next step is shown, or until EndSequence releases the input.
        Menu().BlockInput();
    }
    SequenceComplete();
}

// Tells whether another menu lies in front of the step's target, so that highlighting it would be
// wrong now.
bool CTutorialMenuController::IsCovered(CTutorialMenuStep& step) const {
    const CMainMenuManager& menus = *Menu().MainMenuManager();
    const CMenuBase* top = menus.OpenedMenus().empty() ? nullptr : menus.OpenedMenus().back().Get();
    // The highlight itself is a menu too and mustn't count as a cover when it is the topmost one.
    if (highlightMenu->IsActive() && (!top || top == highlightMenu.Get()))
        return false;
    // A target inside the topmost menu, such as a button of a dialog, isn't covered by that menu,
    // but a persistent menu still covers it.
    const bool isOnTop = top && step.Target()->GetTransform().IsBelow(top->GetTransform());
    return (menus.IsActive() && !isOnTop) || CBaseGame::Instance()->PersistentMenuManager().IsActive();
}

// Waits until the step's page calls CanContinue. Dialogs come first, so the input is released for them.
Routine CTutorialMenuController::WaitForPage(Ref<CTutorialMenuStep> step) {
    for (float waited = 0; step && waited < longestWait; waited += Time::RealDelta()) {
        if (IsCovered(*step)) {
            // The wait starts anew after a dialog, so a player who reads it for a minute doesn't
            // lose the tutorial.
            waited = 0;
            // While a menu is still being processed, the input block is left alone.
            if (!Menu().MainMenuManager()->CurrentProcessingMenu())
                Menu().ReleaseInput();
        } else if (canContinue) {
            co_return;
        }
        co_await NextFrame();
    }
    // Reached on timeout or if the step is gone, but not after a permission; DoRunSequence reads
    // it as the sign to stop.
    canContinue = false;
}

// Closes the highlight for a menu that opens meanwhile, which it would block, and shows the step again afterwards.
Routine CTutorialMenuController::ShowStep(Ref<CTutorialMenuStep> step, AsyncResult<> complete) {
    highlightMenu->ForgetPresses();
    Log::Info(Format("Tutorial step {0} active", currentStepInSequence), this);
    // Ends in four ways: the step completes, it is destroyed, the highlight stays away for 5
    // seconds while nothing covers the target, or 1.5 seconds pass after the second press without
    // effect.
    for (float unseen = 0, sincePresses = 0;
         step && !complete.IsDone() && unseen < longestWait && sincePresses < timeAfterPresses;) {
        const float delta = Time::RealDelta();
        // Stays 0 until the second press; the time after it gives a slow reaction to that press a
        // chance to complete the step.
        sincePresses = highlightMenu->Presses() < uselessPresses ? 0 : sincePresses + delta;
        if (IsCovered(*step)) {
            unseen = 0;
            if (!Menu().MainMenuManager()->CurrentProcessingMenu()) {
                Menu().ReleaseInput();
                if (highlightMenu->IsActive())
                    SetHighlight(nullptr, EtutorialArrowRotation::Up, 0, true);
            }
        } else if (highlightMenu->IsActive()) {
            unseen = 0;
        } else {
            unseen += delta;
            // While the highlight is still closing, this waits; opening starts from the closed
            // state.
            if (highlightMenu->MenuState() == EMenuState::Closed) {
                Menu().BlockInput();          // until it is open
                // During resolving the step isn't activated, but `unseen` keeps growing, so this
                // wait is limited as well.
                if (!Account().IsResolving()) // otherwise another menu may follow
                    step->SetActive(true);
            }
        }
        co_await NextFrame();
    }
}

// Locks both ways to move the target: scrolling its page and swiping to another tab.
void CTutorialMenuController::LockScrolling(bool state) {
    CVandScrollTabContent::SetScrollingEnabled(!state);
    if (CMainTabs* pages = Pages())
        pages->EnableSwipe(!state);
}

void CTutorialMenuController::SequenceComplete() {
    const ETutorialState finished = phaseRunning;
    auto* map = Menu().GetMenu<CMapMenu>();
    if (map && finished == MenuChestPhaseCompleted)
        map->ActivateBattleHintArrow(true);
    // Buying the first skill may have advanced the state already; never move it back.
    const ETutorialState next = GetNextState(finished);
    if (!HasCompleted(Account().tutorialState, next))
        Account().SetTutorialState(next, false);
    EndSequence();
    // Has to follow EndSequence, whose ReleaseInput turns all markers on again.
    if (!HasCompleted(next, MenuEquipPhaseCompleted)) // the next tutorial starts when the crate has closed
        Menu().HideMarkers();
}

void CTutorialMenuController::EndSequence() {
    LockScrolling(false);
    // Needs `phaseRunning`, so it must be reset after this loop: SequenceOf(None) gives no list.
    for (const Ref<CTutorialMenuStep>& step : *SequenceOf(phaseRunning))
        // otherwise its page would highlight it again, and nothing would remove the highlight
        if (step && step->IsActive()) {
            // The listeners go first, so that deactivating the step can't report it as complete.
            step->onComplete.RemoveAllListeners();
            step->SetActive(false);
        }
    phaseRunning = None;
    currentStepInSequence = -1;
    canContinue = false;
    // Still open if the sequence gave up while the step was shown, for example after the useless
    // presses.
    if (highlightMenu->IsActive())
        SetHighlight(nullptr, EtutorialArrowRotation::Up, 0, true);
    ReleaseInput();
}

// Undoes both the input block and the HideMarkers of TryRun.
void CTutorialMenuController::ReleaseInput() {
    Menu().ReleaseInput();
    if (Menu().MarkerController())
        Menu().MarkerController()->EnableAllMarkers(true);
}

void CTutorialMenuController::SetHighlight(RectTransform* target, EtutorialArrowRotation arrowRotation,
                                           float sizeOffset, bool clickBlockDisable) {
    if (!highlightMenu)
        return;
    CMainMenuManager& menus = *Menu().MainMenuManager();
    // Set before the menu opens, because MenuOpenEnd reads it to decide whether to release the
    // input.
    highlightMenu->DisableClickBlock(clickBlockDisable);
    if (!target)
        return menus.CloseMenu(EMenuMain::TutorialHighlight);
    const Rect rect = target->GetRect();
    Log::Info(Format("Tutorial highlight at {0}",
                     Format("{0:0}, {1:0}, {2:0} x {3:0}", rect.x, rect.y, rect.width, rect.height)),
              this);
    // Placed before opening, so the hole is already on the target when the menu appears.
    highlightMenu->ZoomAt(target, sizeOffset, true, true, arrowRotation);
    // A menu that is already open doesn't run MenuOpenEnd again, so the input is released directly
    // here.
    if (highlightMenu->MenuState() != EMenuState::Opened)
        menus.OpenMenu(EMenuMain::TutorialHighlight);
    else if (clickBlockDisable)
        Menu().ReleaseInput();
}
