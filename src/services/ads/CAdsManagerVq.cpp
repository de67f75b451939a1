/*
 * Adds the rules of this game to the base class. Initialize subscribes to the base events, which
 * then drive game time, analytics and messages to the player. CanPlayInterstitial is asked by the
 * base whenever an interstitial is wanted, and depends on the time that OnAdFinished stores. The
 * ad source travels through the base as custom data and is read back when a click or result
 * arrives.
 */
#include "services/ads/CAdsManagerVq.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/CSmartSegmentation.h"
#include "services/ads/CEditorAdsBehaviour.h"
#include "services/ads/CInterstitialHandler.h"
#include "services/ads/CMediationAdsBehaviour.h"

DESCRIBE(CAdsManagerVq, CAdsManagerBase)
END

void CAdsManagerVq::Initialize() {
    // Counts as the end of an ad, so the first interstitial has to wait, too. With a required gap
    // of 60 and a start at 5, it is refused until 65.
    lastAdFinishTime = Time::WallSinceStart();
    CAdsManagerBase::Initialize();
    OnAdFinish += Bind<&CAdsManagerVq::OnAdFinished>(this);
    OnAdReady += Bind<&CAdsManagerVq::OnReady>(this);
    OnAdClicked += Bind<&CAdsManagerVq::OnClicked>(this);
    OnAdOpened += Bind<&CAdsManagerVq::OnOpened>(this);
    OnAdClosed += Bind<&CAdsManagerVq::OnClosed>(this);
}

CAdProviders::List CAdsManagerVq::MakeProviders() const {
    // The pointer is built on an empty owner, so it counts no references and dropping the list
    // doesn't delete the behaviour.
    if (CConfigDebug::Switches().debugAds && editorAdsBehaviour)
        return {{std::shared_ptr<void>(), editorAdsBehaviour.Get()}}; // the scene owns it
    return {std::make_shared<CMediationAdsBehaviour>(CMediationAdsConfig())};
}

bool CAdsManagerVq::CanPlayInterstitial() {
    const auto elapsed = static_cast<float>(Time::WallSinceStart() - lastAdFinishTime);
    float required = CBaseGame::Instance()->InterstitialHandler().GetTimeBetweenAds();
    int level = CCloudServices::Value(ERemoteConfigKeys::AdvertMinimalPlayerLevel).IntValue;
    std::string_view reason;
    std::string details;
    // The first rule that applies gives the reason; the later ones are not checked.
    if (lastAdFinishTime > 0 && elapsed < required) {
        reason = "Too soon from last ad";
        details = Format(" - {0}/{1}", elapsed, required);
    } else if (Account().playerLevel < level) {
        reason = "Level not high enough";
        details = Format(" - {0}", level);
    } else if (CCloudServices::remoteConfig().IsPredictedSpender()) {
        reason = "Predicted spender";
    } else if (CSmartSegmentation::ClientIsPuchaser) {
        reason = "Client is purchaser";
    }
    // Only the reason is compared, not the details: a refusal at 12/60 and the next at 13/60 give
    // one log line. An allowed request resets it, so the same reason is logged again afterwards.
    // The view may be kept because each reason is a string literal.
    if (std::exchange(lastRefusal, reason) != reason && !reason.empty())
        Log::Warning("Interstitial denied: " + std::string(reason) + details);
    return reason.empty();
}

void CAdsManagerVq::TryPlayAd(EAdUnit unit, std::function<void()> onSuccess, std::function<void()> onFailed,
                              EAdSources adSource) {
    // Calls the base overload. The wrappers are never empty, so the base's own check can't detect
    // a missing callback; each wrapper has to check for itself, as calling an empty std::function
    // throws.
    TryPlayAd(
        unit,
        [onSuccess = std::move(onSuccess)](const CustomAdData&) {
            if (onSuccess)
                onSuccess();
        },
        [onFailed = std::move(onFailed)](const SAdFinishInfo&, const CustomAdData&) {
            if (onFailed)
                onFailed();
        },
        std::make_shared<SCustomAdData>(adSource));
}

void CAdsManagerVq::SetActiveAdProcessing(bool state) {
    CAdsManagerBase::SetActiveAdProcessing(state);
    if (state) // it may say that the previous ad brought no reward
        CBaseGame::Instance()->PersistentMenuManager().HideSimpleTooltip();
    CAnalytics::SetActiveAdProcessing(state);
}

// --- Results --------------------------------------------------------------------------------------------------------

void CAdsManagerVq::OnOpened() {
    // Time stands still until OnClosed has the scale recalculated.
    Time::SetScale(0);
    BattleHost().OnAdOpened.Invoke();
}
// Time stays stopped if a menu had paused the run before the ad.
void CAdsManagerVq::OnClosed() { CBaseGame::Instance()->TimeHandler().Recalculate(); }
void CAdsManagerVq::OnReady(const SAdReadyData& data) { CAnalytics::SendAdReady(data.ElapsedSeconds); }

void CAdsManagerVq::OnClicked(const CustomAdData& customData, const SAdClickData& click) {
    // The base overload of TryPlayAd accepts other custom data or none; such clicks have no ad
    // source and are not reported.
    if (auto* data = dynamic_cast<const SCustomAdData*>(customData.get()))
        CAnalytics::AdClicked(data->AdSource, click.Revenue);
}

// Also runs for requests that were refused before an ad appeared.
void CAdsManagerVq::OnAdFinished(const SAdFinishData& data) {
    OnClosed(); // an aborted ad doesn't report that it was closed
    const bool isPlayed = data.Result.Result == EAdPlayResult::Success;
    // Success of either unit counts, so a watched rewarded ad delays the next interstitial as
    // well. Closed or failed ads don't.
    if (isPlayed)
        lastAdFinishTime = Time::WallSinceStart();
    auto* asked = dynamic_cast<const SCustomAdData*>(data.CustomData.get());
    // An interstitial promises no reward, so its failure needs no explanation.
    if (!asked || data.Unit == EAdUnit::Interstitial)
        return;
    if (isPlayed)
        return CAnalytics::FinishRewardedVideo(asked->AdSource);
    // Failed and NoCallbackFired show the player the same text but stay apart in analytics. If no
    // rewarded ad is ready, the player sees Dialog.AdCantBeLoaded, and Ads.NotReady is sent with
    // an empty info. A result that isn't listed, such as None, passes silently.
    struct {
        EAdPlayResult result;
        const char *text, *failInfo;
    } constexpr failures[] = {{EAdPlayResult::Closed, "Dialog.AdClose", "Ads.Closed"},
                              {EAdPlayResult::Failed, "Dialog.AdFailed", "Ads.AdFailed"},
                              {EAdPlayResult::NoCallbackFired, "Dialog.AdFailed", "Ads.NoCallbackFired"},
                              {EAdPlayResult::NotReady, "Dialog.AdCantBeLoaded", "Ads.NotReady"}};
    for (const auto& failure : failures)
        if (failure.result == data.Result.Result) {
            Explain(failure.text);
            CAnalytics::AdsFailInfo(failure.failInfo, asked->AdSource, data.Result.Info);
        }
}
