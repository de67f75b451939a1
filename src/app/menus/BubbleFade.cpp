#include "app/menus/BubbleFade.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Tweens.h"

constexpr float fadeTime = 0.2f;

void BubbleFade::In(CanvasGroup& bubble) {
    Tweens::Kill(&bubble);
    Tweens::Fade(&bubble, 1, fadeTime).RealTime();
}

void BubbleFade::Out(CanvasGroup& bubble, std::function<void()> then) {
    Tweens::Kill(&bubble);
    Tweens::Fade(&bubble, 0, bubble.Alpha() * fadeTime).RealTime().OnDone(std::move(then));
}
