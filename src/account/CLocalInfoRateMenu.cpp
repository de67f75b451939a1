/*
 * Judges by the time spent outside the game whether the player has rated it: OpenStore notes the
 * moment of the click, OnReturn measures from there.
 */
#include "account/CLocalInfoRateMenu.h"
#include "account/CLocalUserInfo.h"
#include "engine/COrwynEngine.h"
#include "platform/device/Device.h"
#include "services/CAnalytics.h"

DESCRIBE(CLocalInfoRateMenu)
    FIELDS(HasRated, HasClickedRate, LastShowedTime, rateSource, ReadyToShow, PlayedGamesAtLastShow)
END

void CLocalInfoRateMenu::SetShown() { PlayedGamesAtLastShow = Account().totalGamesPlayed; }

void CLocalInfoRateMenu::OpenStore(ERateUsSuccessSource source) {
    clickTime = Time::LocalNow();
    HasClickedRate = true;
    rateSource = source;
    Device::OpenAddress(COrwynEngine::GetStoreURL("", ""));
}

void CLocalInfoRateMenu::OnReturn() {
    constexpr auto longEnough = std::chrono::seconds(6);
    if (HasRated)
        return;
    // Back after 4 seconds doesn't count as a rating, after 10 seconds it does.
    if (HasClickedRate && Time::LocalNow() - clickTime > longEnough)
        OnRateUsSuccess();
    // Cleared in both cases, so that a later return without a new click isn't measured.
    HasClickedRate = false;
}

void CLocalInfoRateMenu::OnRateUsSuccess() {
    HasRated = true;
    CAnalytics::RateUsSuccess(rateSource);
}
