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

// Plays ads, one at a time, and tells the game of them on the main thread.
//
// While one is played nothing else is told: what its provider says meanwhile, "opened" included, comes after its end.
// Whoever must act when an ad appears listens to OnPause.
class CAdsManagerBase : public CExtendedBehaviourBase {
    DESCRIBED(CAdsManagerBase)

public:
    using OnSuccess = std::function<void(const CustomAdData&)>;
    using OnFailure = std::function<void(const SAdFinishInfo&, const CustomAdData&)>;

    virtual void Initialize();
    // Asks for consent first. The first call counts.
    void InitializeAdProviders(std::string_view userId, CAdProviders::List providers);

    virtual bool CanPlayInterstitial() { return true; }
    // One of the callbacks comes, once; a failure perhaps inside the call.
    virtual void TryPlayAd(EAdUnit unit, OnSuccess onSuccessfullyFinished, OnFailure onFailed, CustomAdData customData);
    // Covers the game and keeps the screen on.
    virtual void SetActiveAdProcessing(bool state);

    bool IsAdReady(EAdUnit unit);
    bool IsAdShowing() const { return playAdCommandWrapper.IsRunning(); }
    bool IsAdProcessingOverlayActive() const;

    // For providers; any thread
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
    std::optional<CAdProviders> adProviders; // once they may work
    TimePoint lastAdStartTime;
    bool baseInitialized = false;
    bool providersCalled = false;
};
