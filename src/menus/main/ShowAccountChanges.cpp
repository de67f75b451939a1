// Shows changes of the account in the main menu. If the menu lacks the part that would show a change, the change is
// only credited.
#include "account/CLocalUserInfo.h"
#include "menus/arena/CArenaBattlesMenu.h"
#include "menus/arena/CArenaProgressPopup.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/crates/CCrateRecapitulationMenu.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/gear/CVandEquipmentSubmenu.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/CNewUserLevelPopup.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/CExpBar.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CStatsBar.h"
#include "menus/models/CMenuModelManager.h"
#include "menus/packs/CBonusPackManager.h"
#include "menus/rewards/CRewardAnimationQueue.h"
#include "menus/shop/COfferwallClaimMenu.h"
#include "menus/shop/CShopMenu.h"
#include "net/records/CTransportReward.h"
#include "platform/core/Log.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticlesModule.h"

// Opens the page noted in `lastOpenMenu` and then clears the note, so that each note is used once.
// It is cleared even if there are no tabs or the wanted menu is missing.
void CMainMenu::OpenLastMenu() {
    using enum CLocalInfoLastOpenMenu::ELastOpenMenu;
    CLocalInfoLastOpenMenu& last = Account().lastOpenMenu;
    if (mainTabs)
        switch (last.LastMenu) {
        case None:
            // Within this function only a start on the map sets up its bonus packs; the cases that
            // open another page leave them alone.
            if (auto* map = GetMenu<CMapMenu>())
                map->BonusPacks()->SetPacks();
            break;
        case ChampionDetail:
            // Both parts are needed: a note without a champion opens nothing, and the menu stays
            // where it is.
            if (auto* detail = GetMenu<CChampionDetailMenu>(); detail && last.Champion != EChampionId::None)
                detail->SetAndSwitchToThis(last.Champion, CChampionsMenu::EBackButtonBehaviour::Default);
            break;
        case ArenaBattles:
            if (auto* events = GetMenu<CArenaBattlesMenu>())
                events->SwitchToThis();
            break;
        case Shop:
            mainTabs->Open(CMainTabs::EPage::Shop);
            break;
        default: // only with a damaged save
            Log::Error("Main menu not set up to start in this menu", this);
        }
    last.Clear();
}

void CMainMenu::ShowLevelUp(int lastSeen, int level, std::function<void()> done) {
    StartRoutine(OpenLevelUp(lastSeen, level, std::move(done)));
}

// The arguments are taken by value because the routine goes on for frames after ShowLevelUp has
// returned. Without a manager `done` is called at once, so that the caller can go on.
Routine CMainMenu::OpenLevelUp(int lastSeen, int level, std::function<void()> done) {
    if (!mainMenuManager)
        co_return done();
    // For two levels in a row the second call waits here until the popup of the first is gone, and
    // only then for its turn.
    while (mainMenuManager->IsMenuActive(EMenuMain::NewUserLevel)) // the last one is still closing
        co_await NextFrame();
    co_await WaitForTurn(ETurn::News);
    // `done` is copied, not moved, because two callbacks need it: this one calls it if the popup
    // is refused, the other hands it to the popup.
    auto refused = [done](EMenuResult) { done(); };
    mainMenuManager->OpenMenu(
        EMenuMain::NewUserLevel,
        [=](CMenuBase& menu) { static_cast<CNewUserLevelPopup&>(menu).SetValues(lastSeen, level, done); }, refused);
}

void CMainMenu::ShowExp(int level, int from, int to) {
    if (auto* map = GetMenu<CMapMenu>())
        map->Stats()->ExpBar().RaiseExp(level, from, to);
}

void CMainMenu::ShowCurrency(ECurrencyType type, int change, ECurrencyModificationSource source,
                             std::function<void()> done) {
    // Nothing would fly to the counter, so `done` is called right here. A caller that waits for it
    // would otherwise hang.
    if (change == 0 || !statusBar)
        return done();
    const bool isHeard = source != ECurrencyModificationSource::BuyChampion; // the champion plays his own sound
    statusBar->Increase(type, change, source, nullptr, std::move(done), isHeard);
}

// The map takes over both the record and `done`. Without a map there is nothing to wait for, so
// `done` runs before this returns.
void CMainMenu::ShowProgress(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> done) {
    if (auto* map = GetMenu<CMapMenu>())
        map->Resolve(std::move(record), std::move(done));
    else
        done();
}

void CMainMenu::ClaimOfferwall(std::function<void()> done) {
    CMenuBase* menu = mainMenuManager ? mainMenuManager->GetMenu(EMenuMain::OfferwallClaim) : nullptr;
    if (menu)
        static_cast<COfferwallClaimMenu*>(menu)->Begin(std::move(done));
    else
        done();
}

// Brings the menu up to date after the account is resolved: badges, page locks, trophies and arena
// position. Starting the tutorial or releasing the input comes last, when the locks are already
// refreshed.
void CMainMenu::OnResolved(int newTrophies, int changePosition) {
    if (mainMenuManager && mainMenuManager->HasMenu(EMenuMain::ChestOpening))
        mainMenuManager->PreloadMenu(EMenuMain::ChestOpening); // now, so that the first crate opens without a delay
    RefreshMarkers(0.01f);
    if (mainTabs) {
        mainTabs->LockByChapter(CMainTabs::EPage::Arena, true);
        mainTabs->LockByChapter(CMainTabs::EPage::Champions, true);
    }
    // Only a gain is shown: 3 new trophies emit 3 particles, while 0 or a loss emits none.
    if (CVandParticlesModule* trophies = Particles(EParticlesModuleID::ArenaTrophies); trophies && newTrophies > 0)
        trophies->Emit(newTrophies);
    // OpenArenaProgress uses the manager without a check, so both the manager and the popup are
    // checked here, before the routine starts.
    if (changePosition != 0 && mainMenuManager && mainMenuManager->HasMenu(EMenuMain::ArenaProgressPopup))
        StartRoutine(OpenArenaProgress(changePosition));
    // Without a tutorial controller the input is released here. With one, this method leaves the
    // input alone and hands control to the tutorial.
    if (!tutorialController)
        return ReleaseInput();
    tutorialController->StartTutorial();
    tutorialController->CanContinue(true, 0, ETutorialState::None);
}

Routine CMainMenu::OpenArenaProgress(int changePosition) {
    co_await WaitForTurn(ETurn::News);
    mainMenuManager->OpenMenu(EMenuMain::ArenaProgressPopup, [changePosition](CMenuBase& menu) {
        static_cast<CArenaProgressPopup&>(menu).Set(changePosition);
    });
}

// --- Rewards ---------------------------------------------------------------------------------------------------------

int CMainMenu::AnimationsLeft() const {
    // Without a queue nothing can be playing, so 0 is the right answer for a caller that waits for
    // the end.
    const CRewardAnimationQueue* rewards = RewardAnimationQueue();
    return rewards ? rewards->AnimationsLeft() : 0;
}

// Needs the reward queue. `done` is not called here but handed to the queue with the chest
// animation, and it receives whether the bonus was confirmed in the recapitulation.
void CMainMenu::ShowCrate(const CTransportReward& reward, ECurrencyModificationSource source,
                          std::function<void(bool)> done) {
    RewardAnimationQueue()->Add<CRewardAnimationQueue::CChestRewardAnimation>(
        reward, source, [this, done = std::move(done)] {
            // Looked up when the callback runs, not when the crate is queued. If the manager or
            // the menu is missing, or the menu is of another type, `recap` is null and `done` gets
            // false.
            auto* recap =
                mainMenuManager && mainMenuManager->HasMenu(EMenuMain::CrateRecapitulation)
                    ? dynamic_cast<CCrateRecapitulationMenu*>(mainMenuManager->GetMenu(EMenuMain::CrateRecapitulation))
                    : nullptr;
            done(recap && recap->ConfirmBonus());
        });
}

void CMainMenu::ShowGains(const CTransportReward& reward, ECurrencyModificationSource source,
                          const SRewardStarts& starts) {
    RewardAnimationQueue()->Add<CRewardAnimationQueue::CCurrencyRewardAnimation>(reward.reward, starts, source);
}

void CMainMenu::ShowBoosters(const std::vector<EBoosterId>& boosters, const SRewardStarts& starts) {
    // The boosters go straight to the particle animation and are not added as a queue entry, as
    // ShowGains does with currencies.
    RewardAnimationQueue()->AnimateBoosterParticles(boosters, starts.boosters.Get());
}

void CMainMenu::OnRewardConfirmed(const CRewardSeenResponse& response) {
    if (auto* shop = GetMenu<CShopMenu>())
        shop->OnConfirm(response);
}

// --- Input, badges, models -------------------------------------------------------------------------------------------

void CMainMenu::BlockInput() {
    if (clickBlocker)
        clickBlocker->Enable(true, CClickBlocker::EInputType::None, nullptr);
}

void CMainMenu::ReleaseInput() {
    if (clickBlocker)
        clickBlocker->Enable(false, CClickBlocker::EInputType::None, nullptr);
}

void CMainMenu::HideMarkers() {
    if (markerController)
        markerController->EnableAllMarkers(false);
}

void CMainMenu::RefreshMarkers(float delay) {
    if (markerController)
        markerController->MasterRefresh(delay);
}

void CMainMenu::ChooseSlot(std::span<const EEquipmentSlotId> slots, std::function<void(EEquipmentSlotId)> chosen) {
    // Without the gear menu `chosen` is dropped without a call, unlike the `done` of ShowProgress
    // or ClaimOfferwall, so no caller may rely on an answer.
    if (const auto* gear = GetMenu<CInventoryMenu>())
        gear->Equipment().SelectionMode(std::move(chosen), slots);
}

void CMainMenu::PreloadModels(EChapterId chapter) {
    if (modelManager)
        modelManager->PreloadModels(chapter);
}
