/*
 * Shows how the game's ads behave when remote values permit interstitials. OnStart replaces the
 * remote values and starts the ads provider; the buttons then ask for ads, and the callbacks leave
 * their result in `answer`. OnUpdate writes that result to the screen together with the loading
 * state. `round` links the buttons to the game, which reads it through CurrentRound.
 */
#include "tests/content/ads/CAdsDemo.h"
#include "app/CBaseGame.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/RemoteValues.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/ads/CAdsManagerVq.h"
#include "services/ads/CInterstitialHandler.h"
#include "services/ads/CMediationAdsConfig.h"

DESCRIBE(CAdsDemo, Component)
    FIELDS(state)
    HANDLERS(Watch, PlayInterstitial, NextRoom)
END

namespace {
// By default the game shows no interstitial ads. Here all players get them: ten seconds after the last one, and in
// every fifth round.
class CFrequentAdValues final : public RemoteValues {
    Task<> SetDefaults(const OrderedMap<std::string, std::string>&) override {
        return Answer([] {});
    }
    // There is nothing to fetch: the values are fixed in Text, so the task just completes.
    Task<> Fetch(float) override {
        return Answer([] {});
    }
    Task<bool> Activate() override {
        return Answer([] { return true; });
    }
    RemoteInfo Info() const override { return {FetchStatus::Success, "", {}}; }
    std::vector<std::string> Keys() const override {
        // Text picks its values by position in this list, so the order matters.
        return {"advert_minimal_player_level", "advert_minimal_seconds_between_ads", "advert_interstitial_trigger"};
    }
    std::string Text(std::string_view key) const override {
        // The first key gives "0", the second "10", and anything else "2", which includes keys
        // that aren't in the list.
        return key == Keys()[0] ? "0" : key == Keys()[1] ? "10" : "2";
    }
};
} // namespace

void CAdsDemo::OnStart() {
    // Must come before Init and TryFetch, which would otherwise work with the previous remote
    // values.
    Replace<RemoteValues>(std::make_unique<CFrequentAdValues>());
    CCloudServices::remoteConfig().Init();
    CCloudServices::remoteConfig().TryFetch();
    CBaseGame::Instance()->InitializeAdsProvider("visitor");
}

void CAdsDemo::OnUpdate() {
    // Asked anew each frame, so a finished load shows without a callback.
    auto isLoaded = [](const char* unit) { return Service<AdNetwork>().IsLoaded(unit) ? "loaded" : "not loaded"; };
    const CMediationAdsConfig units;
    // Rounds count from zero: round 0 appears as "Round 1".
    state->SetText(Format("Game time {0}, scale {1}\nRewarded ad: {2}; interstitial: {3}\nRound {4}: {5}",
                          static_cast<int>(Time::SinceLevelLoad()), Time::Scale(), isLoaded(units.RewardedAdUnitId),
                          isLoaded(units.InterstitialAdUnitId), round + 1, answer));
}

void CAdsDemo::Watch() {
    CBaseGame::Instance()->Ads().TryPlayAd(
        EAdUnit::Rewarded, [this] { answer = "rewarded"; }, [this] { answer = "not rewarded"; },
        EAdSources::ReviveMenu);
}

void CAdsDemo::PlayInterstitial(int source) {
    CBaseGame::Instance()->InterstitialHandler().TryPlayInterstitial([this] { answer = "interstitial shown"; },
                                                                     [this] { answer = "no interstitial"; },
                                                                     static_cast<EAdSources>(source));
}

void CAdsDemo::NextRoom(int source) {
    // Asked for before the count goes up, so CurrentRound still gives the round being left: with
    // `round` at 4 the request is made in round 4, and then it becomes 5.
    PlayInterstitial(source);
    round++;
}
