#pragma once
#include "services/EAdSources.h"
#include "services/ads/CAdsManagerBase.h"

struct SCustomAdData final : ICustomAdData {
    explicit SCustomAdData(EAdSources source) : AdSource(source) {}
    EAdSources AdSource;
};

// The ads of this game: where they appear and who gets them.
class CAdsManagerVq final : public CAdsManagerBase {
    DESCRIBED(CAdsManagerVq)

public:
    void Initialize() override;
    CAdProviders::List MakeProviders() const;

    bool CanPlayInterstitial() override; // logs the reason if it has changed
    using CAdsManagerBase::TryPlayAd;
    // Exactly one of the callbacks is called; a failure may be reported immediately. If there is no reward, the player
    // is told why.
    void TryPlayAd(EAdUnit unit, std::function<void()> onSuccess, std::function<void()> onFailed, EAdSources adSource);
    void SetActiveAdProcessing(bool state) override;

private:
    void OnOpened();
    void OnClosed();
    void OnReady(const SAdReadyData& data);
    void OnClicked(const CustomAdData& customData, const SAdClickData& click);
    void OnAdFinished(const SAdFinishData& data);

    double lastAdFinishTime = 0;
    std::string_view lastRefusal; // the beginning of the logged reason
};
