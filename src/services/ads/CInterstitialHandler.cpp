/*
 * Filters interstitial requests by a remotely configured trigger and passes the accepted ones to
 * the ads manager. Requests that are not a passage between rooms skip the filter. The source of
 * the last accepted request is kept, because GetTimeBetweenAds derives the waiting time from it.
 */
#include "services/ads/CInterstitialHandler.h"
#include "app/CBaseGame.h"
#include "app/IRunningBattle.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include "services/ads/CAdsManagerVq.h"

enum ETrigger { AfterBossRound = 1, EveryFiveRounds = 2 };

static int AdTrigger() { return CCloudServices::Value(ERemoteConfigKeys::AdvertInterstitialTrigger).IntValue; }

static bool IsPassage(EAdSources source) {
    return source == EAdSources::GoNextRoom || source == EAdSources::GoNextRoomAfterBoss;
}

bool CInterstitialHandler::IsDueBetweenRooms(int trigger, EAdSources passage, int round) {
    if (trigger == AfterBossRound)
        return passage == EAdSources::GoNextRoomAfterBoss;
    // Trigger 2 looks only at the round: round 4 is the fifth, and (4 + 1) % 5 is 0. Other trigger
    // values are never due.
    return trigger == EveryFiveRounds && (round + 1) % 5 == 0;
}

void CInterstitialHandler::TryPlayInterstitial(std::function<void()> successCallback,
                                               std::function<void()> failCallback, EAdSources adSource) {
    const IRunningBattle* battle = IRunningBattle::Current();
    // Without a battle the round is 0, so trigger 2 is not due.
    if (IsPassage(adSource) && !IsDueBetweenRooms(AdTrigger(), adSource, battle ? battle->CurrentRound() : 0)) {
        if (failCallback)
            failCallback();
        return;
    }
    // Stored before TryPlayAd, so that a waiting time asked for during that call belongs to this
    // request.
    lastAdSource = adSource;
    CBaseGame::Instance()->Ads().TryPlayAd(EAdUnit::Interstitial, std::move(successCallback), std::move(failCallback),
                                           adSource);
}

// No waiting time for ads that are due between rooms.
float CInterstitialHandler::GetTimeBetweenAds() const {
    const int trigger = AdTrigger();
    if ((lastAdSource == EAdSources::GoNextRoomAfterBoss &&
         (trigger == AfterBossRound || trigger == EveryFiveRounds)) ||
        (lastAdSource == EAdSources::GoNextRoom && trigger == EveryFiveRounds))
        return 0;
    return static_cast<float>(CCloudServices::Value(ERemoteConfigKeys::AdvertMinimalSecondsBetweenAds).IntValue);
}
