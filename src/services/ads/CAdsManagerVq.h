#pragma once
#include "services/EAdSources.h"
#include "services/ads/CAdsManagerBase.h"

struct SCustomAdData final : ICustomAdData {
    explicit SCustomAdData(EAdSources source) : AdSource(source) {}
    EAdSources AdSource;
};

// The game's ads: each has a place in the game, and not everybody gets one between his rounds.
class CAdsManagerVq final : public CAdsManagerBase {
    DESCRIBED(CAdsManagerVq)

public:
    void Initialize() override;
    CAdProviders::List MakeProviders() const;

    bool CanPlayInterstitial() override; // notes why not, when that has changed
    using CAdsManagerBase::TryPlayAd;
    // One of the callbacks comes, once; a failure perhaps inside the call. The player is told why he gets no reward.
    void TryPlayAd(EAdUnit unit, std::function<void()> onSuccess, std::function<void()> onFailed, EAdSources adSource);
    void SetActiveAdProcessing(bool state) override;

private:
    void OnOpened();
    void OnClosed();
    void OnReady(const SAdReadyData& data);
    void OnClicked(const CustomAdData& customData, const SAdClickData& click);
    void OnAdFinished(const SAdFinishData& data);

    float lastAdFinishTime = 0;
    std::string_view lastRefusal; // the beginning of its words
};
