#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/scene/Time.h"
#include "services/CMainThreadActions.h"
#include "services/ads/CAdProviders.h"
#include "services/ads/CBrokenAdHandler.h"
#include "services/ads/CPlayAdCommandWrapper.h"
#include <optional>

class CEditorAdsBehaviour;

// Plays one ad at a time, and reports its events on the main thread.
//
// Events of the provider, including OnOpened, arrive only after the ad has ended. To react when an ad appears, use
// OnPause.
class CAdsManagerBase : public CExtendedBehaviourBase {
    DESCRIBED(CAdsManagerBase)

public:
    using OnSuccess = std::function<void(const CustomAdData&)>;
    using OnFailure = std::function<void(const SAdFinishInfo&, const CustomAdData&)>;

    virtual void Initialize();
    // Asks for consent first. Later calls do nothing.
    void InitializeAdProviders(std::string_view userId, CAdProviders::List providers);

    virtual bool CanPlayInterstitial() { return true; }
    // Exactly one of the callbacks is called; a failure may be reported immediately.
    virtual void TryPlayAd(EAdUnit unit, OnSuccess onSuccessfullyFinished, OnFailure onFailed, CustomAdData customData);
    // Covers the game and keeps the screen on.
    virtual void SetActiveAdProcessing(bool state);

    bool IsAdReady(EAdUnit unit);
    bool IsAdShowing() const { return playAdCommandWrapper.IsRunning(); }
    bool IsAdProcessingOverlayActive() const;

    // For providers; thread-safe
    void CallOnAdDidFinish(const SAdFinishInfo& info);
    void CallOnAdReadyCallback(EAdUnit unit);
    void CallOnAdClickedCallback(const SAdClickData& click);
    void CallOnOpened();
    void CallOnClosed();

    CEvent<> OnAdOpened;
    CEvent<> OnAdClosed;
    CEvent<const SAdReadyData&> OnAdReady;
    CEvent<const SAdFinishData&> OnAdFinish;
    CEvent<const CustomAdData&, const SAdClickData&> OnAdClicked;

protected:
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnDestroy() override;

    Ref<CEditorAdsBehaviour> editorAdsBehaviour; // authored

private:
    SAdCallbacks Callbacks();
    Routine StartProviders(std::string userId, CAdProviders::List providers);

    Ref<SceneObject> adProcessingOverlay; // authored

    CMainThreadActions mainThreadActions;
    CPlayAdCommandWrapper playAdCommandWrapper{mainThreadActions};
    CBrokenAdHandler brokenAdHandler{*this, [this](const SAdFinishInfo& info) { CallOnAdDidFinish(info); }};
    std::optional<CAdProviders> adProviders; // empty until they are initialized
    TimePoint lastAdStartTime;
    bool baseInitialized = false;
    bool providersCalled = false;
};
