// Selecting another chapter on the map, by a swipe, a button or code.
#include "account/CLocalUserInfo.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "menus/main/CMainMenu.h"
#include "menus/map/CChapterModelDisplay.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplay.h"
#include "menus/map/MapRules.h"
#include "menus/progress/CProgressMenu.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "services/CAnalytics.h"
#include "ui/widgets/CClickDragControl.h"

constexpr uint32_t swipeSound = 4246781939;

// The flag stops SwitchChapter, SelectMax and SelectClosestHero, while the drag control is locked
// separately so that it takes no drags meanwhile.
void CProgressDisplay::Lock(bool state) {
    lockInput = state;
    dragControl->SetLocked(state);
}

// The choice is stored before the animation starts, so account and display name the new chapter
// while the model still moves. The GUI stays hidden until the model calls back, and onComplete,
// which may be empty, runs after that. lockInput is not checked here: a caller that must block
// input locks first and unlocks in onComplete.
void CProgressDisplay::SelectChapter(EChapterId id, std::function<void()> onComplete, bool animate) {
    CLocalInfoPlayerProgress& progress = Account().playerProgress;
    currentChapter = progress.selectedChapter = id;
    progress.beforeReward = EChapterId::None;
    if (auto* rewards = CMainMenu::Instance()->GetMenu<CProgressMenu>())
        rewards->LockPages();
    CMainMenu::Instance()->PlaySound(swipeSound);
    ShowGUI(false);
    chapterModel->SwitchChapter(
        id,
        [self = Ref<CProgressDisplay>(this), onComplete = std::move(onComplete)] {
            if (self)
                self->ShowGUI(true);
            if (onComplete)
                onComplete();
        },
        animate);
    SetRewardHints();
    Refresh();
    if (auto* map = CMainMenu::Instance()->GetMenu<CMapMenu>())
        map->Refresh();
}

void CProgressDisplay::SelectForReward(EChapterId id, std::function<void()> onComplete) {
    CLocalInfoPlayerProgress& progress = Account().playerProgress;
    // A chapter already remembered wins over the current one. Going from chapter 5 to a reward in
    // 2 and then to one in 3 still remembers 5.
    const EChapterId before = progress.beforeReward != EChapterId::None ? progress.beforeReward : currentChapter;
    SelectChapter(id, std::move(onComplete));
    // This must follow SelectChapter, which resets the field to None. The cap keeps the remembered
    // chapter from lying beyond the highest one reached.
    progress.beforeReward = std::min(before, progress.MaxChapter);
}

void CProgressDisplay::SwitchChapter(bool up, bool fromSwipeTutorial) {
    const CMainTabs* pages = CMainMenu::Instance()->MainTabs();
    const bool isLocked = lockInput || (pages && !pages->IsSwipeEnabled());
    const std::optional<EChapterId> target = isLocked ? std::nullopt : MapRules::Neighbour(currentChapter, up);
    if (!target)
        return;
    // Locked before the switch starts, because the callback that unlocks belongs to that switch.
    lockInput = true;
    SwipeSeen(fromSwipeTutorial);
    SelectChapter(*target, [this] { lockInput = false; });
    const CLocalInfoCustomFlags& flags = Account().customFlags;
    // The tutorial step is reported only for an ordinary swipe to a real chapter while the
    // tutorial is neither skipped nor finished.
    if (*target == EChapterId::ComingSoon || fromSwipeTutorial || flags[ECustomPlayerData::SwipeTutorialSkipped] ||
        flags[ECustomPlayerData::SwipeTutorialFinished])
        return;
    CAnalytics::TutorialChapterMove(ETutorialChapterStep::FingerDragSecond);
    Remember(ECustomPlayerData::SwipeTutorialFinished);
}

void CProgressDisplay::SwipeSeen(bool fromTutorial) {
    // The exchange sets the flag and yields its old value, so the rest runs for the first swipe
    // only.
    if (std::exchange(Account().playerProgress.SwipeSeen, true))
        return;
    Remember(ECustomPlayerData::ChapterTootipSeen);
    if (!fromTutorial)
        Remember(ECustomPlayerData::SwipeTutorialSkipped);
}

void CProgressDisplay::Remember(ECustomPlayerData flag) {
    Account().customFlags.Remember(
        flag, [](EErrorState state) { Log::Error(Format("Failed to save data to server. Error: {0}", state)); });
}

void CProgressDisplay::SelectMax() {
    if (lockInput)
        return;
    Lock(true);
    SelectChapter(Account().playerProgress.MaxChapter, [this] { Lock(false); });
}

void CProgressDisplay::SelectClosestHero(std::function<void()> onComplete) {
    const EChapterId highest = Account().playerProgress.MaxChapter;
    // If even the first chapter offers no hero battle, no other can, and the subtraction below
    // would leave the range of chapters. onComplete is called without a check, so it must not be
    // empty.
    if (lockInput || !MapRules::OffersHeroBattle(EChapterId::Chapter1, highest))
        return onComplete();
    // With the highest chapter at 6 this gives 4, the last one that offers hero battles.
    const auto target = static_cast<EChapterId>(static_cast<int>(highest) - MapRules::chaptersToHeroBattle);
    // The chapter shown is the target or an earlier one, so nothing needs to move, and onComplete
    // just follows after half a second.
    if (target >= currentChapter) {
        CTimerExtensionsForBehaviour::Timer(*this, std::move(onComplete), 0.5f);
        return;
    }
    Lock(true);
    SelectChapter(target, [this, onComplete = std::move(onComplete)] {
        Lock(false);
        onComplete();
    });
}
