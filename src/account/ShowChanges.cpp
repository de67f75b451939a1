// Shows the player in the main menu what a new record has changed: each gain in order, and only once.
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CConnectingScreen.h"
#include "app/IMainMenu.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "data/TutorialSteps.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "engine/AsyncResult.h"
#include "net/client/CServerHits.h"
#include "net/records/CTransportUserInfo.h"
#include "net/records/Currencies.h"
#include "platform/core/Log.h"
#include "platform/scene/Component.h"
#include "platform/scene/SceneObject.h"
#include "services/CAnalytics.h"

// The state that the steps share. It is moved into Run's parameter and so lives in that
// coroutine's frame, which must outlast the steps because they access it through `this`.
struct CLocalUserInfo::SResolveSteps {
    CLocalUserInfo& account;
    IMainMenu& menu; // the routine ends with the menu
    std::shared_ptr<CTransportUserInfo> record;
    bool isChapterFinished;
    std::vector<std::pair<ECurrencyType, int>> changes; // of the status bar, not shown yet

    static Routine Run(SResolveSteps self);
    Routine ShowNewLevels();
    Routine ShowCurrencies();
    Routine ShowProgress();
    Routine ClaimRewards();
    Routine RefreshQuests();
    Routine ClaimOffers();
    Routine Finish();
};

// Needs an existing main menu, since Current() is dereferenced at once. The differences are worked
// out here, before the steps begin to change the account.
void CLocalUserInfo::ResolveChanges(std::shared_ptr<CTransportUserInfo> record) {
    IMainMenu& menu = *IMainMenu::Current();
    isResolving = true;
    differences.emplace();
    shownRecord = record;
    const CTransportUserInfo& info = *record;
    SResolveSteps resolve{.account = *this,
                          .menu = menu,
                          .record = record,
                          .isChapterFinished = IsChapterFinished(info.playerProgress, playerProgress),
                          .changes = {}};
    // With 500 held and 620 in the record, the change is +120. Currencies without a change or
    // without a place in the status bar are left out.
    for (const SCurrency& one : Currencies())
        if (const int change = info.*one.account - held.*one.total; change != 0 && IsInStatusBar(one.id))
            resolve.changes.emplace_back(one.id, change);
    // The handle is kept so that StopResolving can end the routine early.
    steps = menu.Root().StartRoutine(SResolveSteps::Run(std::move(resolve)));
}

// Without a menu there is no routine to stop, because it ended with the menu, but the state must
// still be reset. toResolve isn't touched, so a record that is still pending there stays pending.
void CLocalUserInfo::StopResolving() {
    if (!isResolving)
        return;
    if (IMainMenu* menu = IMainMenu::Current())
        menu->Root().StopRoutine(steps);
    differences.reset();
    isResolving = false;
}

Routine CLocalUserInfo::SResolveSteps::Run(SResolveSteps self) {
    CLocalUserInfo& account = self.account;
    // The order matters: levels and currencies come before the rewards, and Finish saves at the
    // end. An exception is caught per step, so a failed animation is logged and the later steps
    // still run.
    for (auto step : {&SResolveSteps::ShowNewLevels, &SResolveSteps::ShowCurrencies, &SResolveSteps::ShowProgress,
                      &SResolveSteps::ClaimRewards, &SResolveSteps::RefreshQuests, &SResolveSteps::ClaimOffers,
                      &SResolveSteps::Finish}) {
        try {
            co_await (self.*step)();
        } catch (...) {
            Log::Exception(std::current_exception());
        }
        // Outside the try block, so the differences are dropped even if showing the currencies
        // failed.
        if (step == &SResolveSteps::ShowCurrencies)
            account.differences.reset();
    }
    // Another record has arrived meanwhile. Wait for pending responses first: they belong to what was already shown.
    // This includes upgrades that aren't sent yet, or their price would be given back.
    if (account.toResolve)
        co_await Until([&account, &hits = Hits()] {
            // Sent again at each check, so upgrades that the player makes during the wait are
            // included too.
            account.upgradeOrders.Send();
            return hits.HitsInQueue() + hits.ProcessingHits() == 0;
        });
    // Cleared before the next round, which sets it again. toResolve is read anew because it may
    // have changed during the wait, and the next round runs as a routine of its own.
    account.isResolving = false;
    if (account.toResolve)
        account.ResolveChanges(account.toResolve);
}

static bool IsLoading() {
    CBaseGame& game = *CBaseGame::Instance();
    const CUILoadingScreen* loading = game.PersistentMenuManager().LoadingScreen();
    return (loading && loading->IsActive()) || game.ConnectingScreen().GetObject().IsActiveInTree();
}

Routine CLocalUserInfo::SResolveSteps::ShowNewLevels() {
    const bool skipsTutorials = CConfigDebug::Switches().skipTutorial >= ESkiptutorial::SkipMenu;
    // The shop is preselected only with the first record, with no remembered menu, from chapter 2
    // on and with the tutorials done or skipped. This has to precede OpenLastMenu, which opens the
    // choice.
    if (account.records == 1 && account.lastOpenMenu.LastMenu == CLocalInfoLastOpenMenu::ELastOpenMenu::None &&
        account.HasReachedChapter(EChapterId::Chapter2) &&
        (account.tutorialState == tutorialSteps.back() || skipsTutorials))
        account.lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
    menu.OpenLastMenu();
    if (!HasCompleted(account.tutorialState, ETutorialState::MenuEquipPhaseCompleted) && !skipsTutorials)
        menu.HideMarkers();
    while (IsLoading()) // the player would miss the beginning
        co_await NextFrame();
    AsyncResult<> done;
    // WasLeveledUp also calls back when there is no new level, so the wait below ends in both
    // cases.
    account.WasLeveledUp(record->lastSeenlevel, record->level, done);
    co_await done;
}

// Experience and currencies
Routine CLocalUserInfo::SResolveSteps::ShowCurrencies() {
    account.claimedLevelRewards = record->progressRewards.rewardsForLevel;
    account.claimedChapterRewards = record->progressRewards.rewardsForChapters;
    // After a level-up the bar starts at 0: from level 4 with 80 to level 5 with 30, it runs from
    // 0 to 30. Within a level it starts at the old value. Both must be read before the account is
    // overwritten below.
    const int level = record->level, from = level > account.playerLevel ? 0 : account.exp,
              to = record->xpOnCurrentLevel;
    const bool hasChanged = to > account.exp || level != account.playerLevel;
    account.playerLevel = level;
    account.exp = to;
    if (hasChanged)
        menu.ShowExp(level, from, to);

    const auto source = account.battleId ? ECurrencyModificationSource::Battle : ECurrencyModificationSource::None;
    // Repeated upgrades may have been paid since the record arrived.
    const int silver = account.toResolve ? account.toResolve->actualSoftCurrency : account.finals.softCurrency;
    // Replaces the change computed in ResolveChanges. With a silver of 900 and 650 in the account,
    // +250 is shown. A negative value leaves the earlier change as it is.
    for (auto& [currency, change] : changes)
        if (currency == ECurrencyType::Silver && silver >= 0)
            change = silver - account.Silver();

    const int64_t tick = account.lastEnergyTick; // the record's own: showing the changes may restart the timer
    // Sized once and not changed later, because the running animations hold references to the
    // elements. They all start together, so the waits below last about as long as the slowest one.
    std::vector<AsyncResult<>> shown(changes.size());
    for (size_t i = 0; i < changes.size(); i++)
        menu.ShowCurrency(changes[i].first, changes[i].second, source, shown[i]);
    account.ResetEnergyTimer(tick);
    for (const AsyncResult<>& each : shown)
        co_await each;
}

// Map, scrap and milestones
Routine CLocalUserInfo::SResolveSteps::ShowProgress() {
    AsyncResult<> done;
    menu.ShowProgress(record, done);
    co_await done;
}

// Pending rewards
Routine CLocalUserInfo::SResolveSteps::ClaimRewards() {
    // Compares the pointers: a newer record that arrived meanwhile stays pending, and Run then
    // starts another round for it.
    if (account.toResolve == record)
        account.toResolve = nullptr; // first, or a reward that can't be shown would repeat all steps
    // The waiting screen of another crate would cover the reward.
    while (account.rewardsToClaim.WaitingForCrate())
        co_await NextFrame();
    account.rewardsToClaim.ClaimCurrent();
    co_await Until([] { return !CLocalInfoRewards::claimingInProgress(); });
}

Routine CLocalUserInfo::SResolveSteps::RefreshQuests() {
    co_await Seconds(0.1f);
    menu.BlockInput(); // until the last step
    account.quests.OnRefreshQuests.Invoke();
}

Routine CLocalUserInfo::SResolveSteps::ClaimOffers() {
    if (!account.offerwall.HasOffersToClaim())
        co_return;
    AsyncResult<> done;
    menu.ClaimOfferwall(done);
    co_await done;
}

Routine CLocalUserInfo::SResolveSteps::Finish() {
    account.GenerateInitialPlayerInfo();
    // With 57 games played and 40 at the last request, 17 count. isChapterFinished was determined
    // in ResolveChanges, against the progress before the steps.
    const int games = record->playedGamesCount - account.rateUs.PlayedGamesAtLastShow;
    const ERatingRequest rating = WhenToAskForRating(games, isChapterFinished, account.playerProgress.MaxChapter);
    if (rating == ERatingRequest::Menu)
        account.rateUs.SetReady(true);
    else if (rating == ERatingRequest::Native)
        AskForNativeReview();

    // A rise from 100 to 120 gives 20 new trophies, while a fall to 90 gives 0, not -10. The old
    // number is needed for this, so it is replaced only afterwards, and then saved.
    const int newTrophies = std::max(record->trophies - account.arena.Trophies, 0);
    account.arena.Trophies = record->trophies;
    account.Save();
    menu.OnResolved(newTrophies, record->arenaInfo.changePosition);
    account.SetDirty(); // pages may have refreshed too early
    account.Cleanup(false, false);
    // Nothing is awaited in this step, so this statement is what makes it a coroutine that Run can
    // await like the others.
    co_return;
}

// newOnFinish is called at once if there is no new level or no menu, otherwise it is handed to the
// menu. Callers may therefore wait for it.
void CLocalUserInfo::WasLeveledUp(int lastSeenLevel, int newLevel, std::function<void()> newOnFinish) {
    IMainMenu* menu = IMainMenu::Current();
    if (lastSeenLevel >= newLevel || !menu) {
        // Calling an empty std::function would throw.
        if (newOnFinish)
            newOnFinish();
        return;
    }
    menu->ShowLevelUp(lastSeenLevel, newLevel, std::move(newOnFinish));
    CAnalytics::PlayerLevelUp(lastSeenLevel + 1);
}
