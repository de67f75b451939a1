/*
 * Translates events of the ad network into the callbacks given to Init. Once the network has
 * started, both units are loaded; a loaded ad is reported as ready, a failed load is tried again
 * later, and an ad that was hidden or could not be shown is replaced by a new load. The event
 * handlers change the retry counters and call the callbacks only through RunOnMainThread, so these
 * need no lock.
 */
#include "services/ads/CMediationAdsBehaviour.h"
#include "app/CBaseGame.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/services/AdNetwork.h"
#include "platform/text/Format.h"
#include "services/CAnalytics.h"
#include "services/CAttribution.h"
#include <cmath>

void CMediationAdsBehaviour::Init(SAdCallbacks newCallbacks, std::string_view userId, bool) {
    // The flag is set and its old value tested in one step. A second Init is ignored completely,
    // its callbacks included.
    if (std::exchange(inited, true))
        return;
    // Must be set before Start, because events may arrive from then on.
    callbacks = std::move(newCallbacks);
    AdNetwork& network = Service<AdNetwork>();
    network.SetOption("caller_retries", "true");
    network.SetUser(userId);
    network.Start(
        {{config.RewardedAdUnitId, AdFormat::Rewarded}, {config.InterstitialAdUnitId, AdFormat::Interstitial}}, *this);
}

const char* CMediationAdsBehaviour::IdOf(EAdUnit unit) const {
    switch (unit) {
    case EAdUnit::Rewarded:
        return config.RewardedAdUnitId;
    case EAdUnit::Interstitial:
        return config.InterstitialAdUnitId;
    default:
        // IsAdReady and Show pass this exception on for a unit without an id.
        throw std::out_of_range(Format("Ad unit {0} is not implemented", unit));
    }
}
// The event handlers treat each id other than this one as the interstitial.
bool CMediationAdsBehaviour::IsRewarded(std::string_view id) const { return id == config.RewardedAdUnitId; }

bool CMediationAdsBehaviour::IsAdReady(EAdUnit unit) const { return Service<AdNetwork>().IsLoaded(IdOf(unit)); }
void CMediationAdsBehaviour::Show(EAdUnit unit, const CustomAdData&) { Service<AdNetwork>().Show(IdOf(unit)); }

// --- Events from the network ----------------------------------------------------------------------------------------

void CMediationAdsBehaviour::RunOnMainThread(std::function<void()> act) {
    // The reference is tested on the main thread, right before act uses the raw this it has
    // captured. An event that was still queued when this object was destroyed is dropped.
    Threads::RunOnMainThread([self = ListenerRef<CMediationAdsBehaviour>(*this), act = std::move(act)] {
        if (self.Get())
            act();
    });
}

static void Load(std::string_view unit) { Service<AdNetwork>().Load(unit); }

void CMediationAdsBehaviour::OnStarted() {
    RunOnMainThread([this] {
        Load(config.InterstitialAdUnitId);
        Load(config.RewardedAdUnitId);
    });
}

void CMediationAdsBehaviour::OnLoaded(std::string_view unit) {
    // The id is compared before queueing, so the lambda needs only a bool and not the view, whose
    // text may be gone by then.
    RunOnMainThread([this, isRewarded = IsRewarded(unit)] {
        (isRewarded ? rewardedRetryAttempt : interstitialRetryAttempt) = 0;
        callbacks.OnReady(isRewarded ? EAdUnit::Rewarded : EAdUnit::Interstitial);
    });
}

void CMediationAdsBehaviour::OnLoadFailed(std::string_view unit, std::string_view text) {
    // Both views are copied into strings, since the lambda runs after this call may have returned.
    RunOnMainThread([this, unit = std::string(unit), text = std::string(text)] {
        bool isRewarded = IsRewarded(unit);
        // Each type has its own counter, so failures of one do not lengthen the delays of the
        // other. OnLoaded sets it back to 0.
        int attempt = ++(isRewarded ? rewardedRetryAttempt : interstitialRetryAttempt);
        Log::Error(Format("Failed to load {0} on {1} attempt, Reason: {2}", isRewarded ? "rewarded" : "interstitial",
                          attempt, text));
        // The delay is 2 to the power of the attempt: 2 s after the first failure, 8 s after the
        // third, and 64 s from the sixth on. The counter itself goes on rising.
        RunWithDelay([unit] { Load(unit); }, std::exp2f(static_cast<float>(std::min(attempt, 6))));
    });
}

void CMediationAdsBehaviour::OnShown(std::string_view) {
    RunOnMainThread([this] { callbacks.OnOpened(); });
}

void CMediationAdsBehaviour::OnShowFailed(std::string_view unit, std::string_view text) {
    RunOnMainThread([this, unit = std::string(unit), text = std::string(text)] {
        // The next load is requested before the report, so an exception from the callback cannot
        // prevent it.
        Load(unit);
        callbacks.OnFinished({EAdPlayResult::Failed, text});
    });
}

void CMediationAdsBehaviour::OnClicked(const AdInfo& ad) {
    // Only the values needed later are copied out of ad, which is a reference.
    RunOnMainThread(
        [this, unit = IsRewarded(ad.unit) ? EAdUnit::Rewarded : EAdUnit::Interstitial, revenue = ad.revenue] {
            callbacks.OnClicked({unit, revenue});
        });
}

void CMediationAdsBehaviour::OnRewarded(std::string_view) {
    RunOnMainThread([this] { callbacks.OnFinished({EAdPlayResult::Success}); });
}

// An interstitial counts as watched when it is closed. Rewarded ads report their reward separately.
void CMediationAdsBehaviour::OnHidden(std::string_view unit) {
    RunOnMainThread([this, unit = std::string(unit)] {
        Load(unit);
        // An interstitial reports OnFinished and then OnClosed. For a rewarded ad this event
        // reports OnClosed alone.
        if (!IsRewarded(unit))
            callbacks.OnFinished({EAdPlayResult::Success});
        callbacks.OnClosed();
    });
}

void CMediationAdsBehaviour::OnPaid(const AdInfo& ad) {
    RunOnMainThread([ad] { TrackAdRevenue(ad); });
}

// Runs on the game's root, since a scene change must not stop it.
void CMediationAdsBehaviour::RunWithDelay(std::function<void()> action, float delay) {
    CBaseGame::Instance()->StartRoutine(
        [](ListenerRef<CMediationAdsBehaviour> self, std::function<void()> action, float delay) -> Routine {
            // The arguments are kept in the routine itself, so they outlive this call. The root
            // may also outlive this object, hence the test after the wait.
            co_await RealSeconds(delay);
            if (self.Get())
                action();
        }(*this, std::move(action), delay));
}

void CMediationAdsBehaviour::TrackAdRevenue(const AdInfo& ad) {
    const Analytics::Values values{{"ad_platform", CMediationAdsConfig::Platform},
                                   {"ad_source", ad.network},
                                   {"ad_unit_name", ad.unit},
                                   {"ad_format", ad.format},
                                   {"currency", "USD"},
                                   {"precision", ad.precision},
                                   {"value", ad.revenue}};
    // One payment is sent under each of these names with the same values, and then to CAnalytics
    // and CAttribution.
    for (const char* event :
         {"ad_impression", "custom_ad_impression", "custom_ad_impression_qz1", "custom_ad_impression_qz2"})
        Service<Analytics>().Event(AnalyticsSink::Cloud, event, values);
    CAnalytics::RewardedAdRevenuePaid(ad.unit, ad.network, ad.revenue, ad.precision);
    CAttribution::LogAdRevenue(ad.revenue, ad.network, ad.unit);
}
