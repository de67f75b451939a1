// Questions, offers and ads that may appear after a crate was opened.
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "data/TutorialSteps.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "services/CCloudServices.h"
#include "services/COfferWall.h"
#include "services/CRemoteConfigValue.h"
#include "services/EAdSources.h"
#include "services/ERemoteConfigKeys.h"

namespace {
constexpr int64_t pauseAfterRating = 2 * 24 * 60 * 60; // seconds
constexpr int gamesBetweenNags = 40;
} // namespace

void CMainMenu::ShowOfferAfterCrate() {
    // A further crate opened while the routine still waits for its turn doesn't start a second
    // one.
    if (!offerAfterCrate.IsRunning())
        offerAfterCrate = StartRoutine(OfferAfterLastCrate());
}

// The player may have gone on meanwhile: then don't disturb him.
Routine CMainMenu::OfferAfterLastCrate() {
    co_await WaitForTurn(ETurn::Question);
    // The order is the priority: the first call that returns true ends the chain, so at most one
    // thing appears. The cover is tested after the wait, because the page may have changed in the
    // meantime.
    if (!IsPageCovered())
        OpenRateUsMenuIfReady() || CloudSaveNagIfReady() || OpenOfferwallIfReady() || PlayInterestialAd();
}

bool CMainMenu::OpenAfterCrate(EMenuMain menu) {
    // Returning false lets the chain go on to its next candidate if this menu isn't available.
    if (!mainMenuManager || !mainMenuManager->HasMenu(menu))
        return false;
    mainMenuManager->ReplaceMenu(menu);
    return true;
}

bool CMainMenu::IsRateUsReady() const {
    const CLocalUserInfo& account = Account();
    const CLocalInfoRateMenu& rating = account.rateUs;
    // At least one game must lie between two showings, even if the pause is over.
    return !rating.HasRated && rating.ReadyToShow &&
           IsPauseOver(rating.LastShowedTime, pauseAfterRating, ServerNow()) &&
           account.totalGamesPlayed != rating.PlayedGamesAtLastShow &&
           HasCompleted(account.tutorialState, ETutorialState::MenuPerkPhaseCompleted);
}

bool CMainMenu::OpenRateUsMenuIfReady() {
    // The showing is recorded only after the menu has opened, so a missing menu doesn't restart
    // the pause.
    if (!IsRateUsReady() || !OpenAfterCrate(EMenuMain::RateUs))
        return false;
    CLocalInfoRateMenu& rating = Account().rateUs;
    rating.rateSource = ERateUsSuccessSource::PopupAfterCrate;
    rating.SetShown();
    return true;
}

bool CMainMenu::CloudSaveNagIfReady() {
    const CLocalUserInfo& account = Account();
    // The comparison is strict: last shown at game 100, it is due at 141 and not at 140.
    const bool isDue = account.totalGamesPlayed - account.cloudSaveMenu.LastShowGameCount > gamesBetweenNags;
    // Only players who log in by device id are asked; for another login service the cast gives
    // null. Opening comes last because it has an effect.
    return isDue && dynamic_cast<CDeviceId*>(Hits().AuthService()) && OpenAfterCrate(EMenuMain::Save);
}

bool CMainMenu::OpenOfferwallIfReady() {
    const CLocalUserInfo& account = Account();
    // Reads the limits at each check, so they follow the remote configuration.
    auto tuned = [](ERemoteConfigKeys key) { return CCloudServices::Value(key).IntValue; };
    return CBaseGame::Instance()->OfferWall().IsAvailable() &&
           account.playerLevel >= tuned(ERemoteConfigKeys::AdvertOfferwallStartLevel) &&
           account.totalGamesPlayed - account.offerwall.LastShowGameCount >
               tuned(ERemoteConfigKeys::AdvertOfferwallAfterGames) &&
           OpenAfterCrate(EMenuMain::OfferwallPopup);
}

bool CMainMenu::PlayInterestialAd() {
    BattleHost().TryPlayInterstitial(EAdSources::InterestialAfterCrate, [] {});
    // True is returned whether or not an ad was played, so this must stay the last link of the
    // chain.
    return true;
}
