#include "ui/widgets/CTweener.h"
#include "engine/CEngineDebug.h"
#include "ui/widgets/CTween.h"

DESCRIBE(CTweener, Component)
    FIELDS(tween, autoActive)
END

CTweener::CTweener() = default;
CTweener::~CTweener() = default;

void CTweener::OnEnable() {
    if (autoActive && tween)
        Tween();
}

void CTweener::Tween(std::function<void()> onComplete) { Tween(tween.Get(), std::move(onComplete)); }

void CTweener::Tween(const CTween* asset, std::function<void()> onComplete) {
    if (!asset)
        return CEngineDebug::LogError("A tweener has nothing to play", this);
    Stop();
    actualTween = GetTweenInstance(*asset);
    actualTween->Tween(std::move(onComplete));
}

CTween* CTweener::GetTweenInstance(const CTween& asset) {
    std::unique_ptr<CTween>& own = tweenInstanceDictionary[asset.Id()];
    if (!own) {
        own.reset(Copy(&asset));
        own->Init(*this);
    }
    return own.get();
}

void CTweener::Stop() {
    if (IsTweening())
        actualTween->Stop();
}

void CTweener::SetTweening(bool state) {
    if (!state)
        Stop();
    else if (!IsTweening())
        Tween();
}

bool CTweener::IsTweening() const { return actualTween && actualTween->IsTweening(); }
