/*
 * Takes an ad from request to result. Providers come into being only after the consent check,
 * through an action queue that OnUpdate runs once Initialize is done and while no ad is showing.
 * TryPlayAd either refuses at once or hands the command to a provider and keeps it in
 * playAdCommandWrapper, which marks the ad as showing. The end is reported to CallOnAdDidFinish,
 * which uncovers the game before listeners hear of it.
 */
#include "services/ads/CAdsManagerBase.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/core/Log.h"
#include "platform/device/Screen.h"
#include "platform/scene/Task.h"
#include "platform/services/Consent.h"
#include "platform/text/Format.h"
#include "services/ads/CEditorAdsBehaviour.h"

DESCRIBE(CAdsManagerBase, CExtendedBehaviourBase)
    FIELDS(editorAdsBehaviour, adProcessingOverlay)
    ATTRIBUTES(NEEDED(editorAdsBehaviour, adProcessingOverlay))
END

// --- Providers ------------------------------------------------------------------------------------------------------

void CAdsManagerBase::Initialize() {
    if (baseInitialized)
        return;
    editorAdsBehaviour->Init(Callbacks(), "", false);
    // This is a virtual call, so the override of a derived class runs already during Initialize.
    SetActiveAdProcessing(false);
    baseInitialized = true;
}

// The callbacks hold a plain pointer to this manager, so a provider must not use them after the
// manager is destroyed.
SAdCallbacks CAdsManagerBase::Callbacks() {
    return {.OnFinished = [this](const SAdFinishInfo& info) { CallOnAdDidFinish(info); },
            .OnReady = [this](EAdUnit unit) { CallOnAdReadyCallback(unit); },
            .OnClicked = [this](const SAdClickData& click) { CallOnAdClickedCallback(click); },
            .OnOpened = [this] { CallOnOpened(); },
            .OnClosed = [this] { CallOnClosed(); }};
}

void CAdsManagerBase::InitializeAdProviders(std::string_view userId, CAdProviders::List providers) {
    // The flag is set before the routine starts, so a second call is ignored even while consent is
    // still pending. The user id is copied because the routine outlives the caller's string view.
    if (!std::exchange(providersCalled, true))
        StartRoutine(StartProviders(std::string(userId), std::move(providers)));
}

static bool IsConsentGranted() {
    ConsentStatus status = Service<Consent>().Status();
    return status == ConsentStatus::NotRequired || status == ConsentStatus::Obtained;
}

// Asks only if the known status isn't enough. The form is shown only if the update succeeds and
// the status is Required; an error in either step counts as no consent.
static Task<bool> GetGdprConsent() {
    if (IsConsentGranted())
        co_return true;
    ServiceError error = co_await Service<Consent>().Update(false);
    if (!error && Service<Consent>().Status() == ConsentStatus::Required)
        error = co_await Service<Consent>().ShowFormIfRequired();
    if (error)
        Log::Error(Format("GDRP consent error: {0} {1}", error.code, error.text));
    // The status is read again because the update or the form may have changed it.
    co_return !error && IsConsentGranted();
}

// Ads are played without consent, too. Each provider is told whether there is consent, but CMediationAdsBehaviour can't
// forward it.
Routine CAdsManagerBase::StartProviders(std::string userId, CAdProviders::List providers) {
    bool isGranted = false;
    try {
        isGranted = co_await GetGdprConsent();
    } catch (const std::exception& exception) {
        // isGranted stays false, and the providers are started all the same.
        Log::Exception(exception, this);
    }
    mainThreadActions.AddAction([this, userId, providers, isGranted] {
        adProviders.emplace(providers);
        adProviders->Init(Callbacks(), userId, isGranted);
        // No ad has started yet, so the seconds in OnAdReady count from here at first.
        lastAdStartTime = Time::UtcNow();
    });
}

// --- Playing an ad --------------------------------------------------------------------------------------------------

bool CAdsManagerBase::IsAdReady(EAdUnit unit) {
    // The interstitial rules come before the search, so CanPlayInterstitial is asked even if no
    // provider has an ad.
    return baseInitialized && adProviders && (unit != EAdUnit::Interstitial || CanPlayInterstitial()) &&
           adProviders->IsAdReady(unit);
}

void CAdsManagerBase::TryPlayAd(EAdUnit unit, OnSuccess onSuccessfullyFinished, OnFailure onFailed,
                                CustomAdData customData) {
    // NotReady also remains the result if the provider search in TryShow comes up empty.
    SAdFinishInfo refusal{EAdPlayResult::NotReady};
    if (IsAdReady(unit)) {
        // onFailed is copied, not moved, because the refusal below still needs it.
        CPlayAdCommand command{unit, std::move(onSuccessfullyFinished), onFailed, customData};
        if (IsAdShowing()) {
            refusal.Result = EAdPlayResult::Failed;
        } else if (adProviders->TryShow(command)) {
            playAdCommandWrapper.SetCommand(std::move(command));
            return SetActiveAdProcessing(true);
        }
    }
    if (onFailed)
        onFailed(refusal, customData);
    // Listeners also hear of refused requests, for which neither the overlay nor OnAdOpened came
    // first.
    OnAdFinish.Invoke({refusal, unit, customData});
}

void CAdsManagerBase::SetActiveAdProcessing(bool state) {
    if (state)
        lastAdStartTime = Time::UtcNow();
    adProcessingOverlay->SetActive(state);
    Screen::KeepAwake(state);
}

bool CAdsManagerBase::IsAdProcessingOverlayActive() const { return adProcessingOverlay->IsActive(); }

// --- Callbacks for providers ----------------------------------------------------------------------------------------

void CAdsManagerBase::CallOnAdDidFinish(const SAdFinishInfo& info) {
    // Providers and brokenAdHandler both end an ad through here.
    playAdCommandWrapper.FinalizeCommand(info, [this](const SAdFinishData& data) {
        brokenAdHandler.Stop();
        SetActiveAdProcessing(false);
        OnAdFinish.Invoke(data);
    });
}

void CAdsManagerBase::CallOnAdReadyCallback(EAdUnit unit) {
    mainThreadActions.AddAction([this, unit] {
        // Measured when the action runs, not when the provider reports. If an ad starts at 0 s,
        // the next one is ready at 10 s and the first ends at 30 s, listeners get about 30.
        auto elapsed = std::chrono::duration_cast<std::chrono::seconds>(Time::UtcNow() - lastAdStartTime);
        OnAdReady.Invoke({unit, static_cast<int>(elapsed.count())});
    });
}

void CAdsManagerBase::CallOnAdClickedCallback(const SAdClickData& click) {
    // The custom data is taken now because the command may be finished when the action runs. A
    // click without a current command is dropped.
    if (auto command = playAdCommandWrapper.GetCurrentCommand())
        mainThreadActions.AddAction([this, data = command->CustomData, click] { OnAdClicked.Invoke(data, click); });
}

void CAdsManagerBase::CallOnOpened() {
    mainThreadActions.AddAction([this] { OnAdOpened.Invoke(); });
}
void CAdsManagerBase::CallOnClosed() {
    mainThreadActions.AddAction([this] { OnAdClosed.Invoke(); });
}

// --- App events -----------------------------------------------------------------------------------------------------

void CAdsManagerBase::OnUpdate() {
    if (baseInitialized && !IsAdShowing())
        mainThreadActions.Run();
}

void CAdsManagerBase::OnPause(bool paused) {
    if (!baseInitialized || IsQuiting())
        return;
    // The app is back but the ad has not reported its end. The handler can end it through
    // CallOnAdDidFinish; a regular finish stops the handler.
    if (!paused && IsAdShowing())
        brokenAdHandler.Start();
    if (adProviders)
        adProviders->OnApplicationPause(paused);
}

void CAdsManagerBase::OnDestroy() {
    for (CEventBase* event :
         std::initializer_list<CEventBase*>{&OnAdOpened, &OnAdClosed, &OnAdReady, &OnAdFinish, &OnAdClicked})
        event->Dispose();
    // Still empty if the game ends before the consent check is through.
    if (adProviders)
        adProviders->Dispose();
}
