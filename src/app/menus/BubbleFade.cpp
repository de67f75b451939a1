/*
 * Fades bubbles in real time and remembers those that were shown, so that IsAnyUp can look for a
 * visible one. Each new fade first kills the running one, or two tweens would drive the same
 * alpha.
 */
#include "app/menus/BubbleFade.h"
#include "platform/scene/SceneObject.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Tweens.h"
#include <algorithm>
#include <vector>

constexpr float bubbleFadeTime = 0.2f;

static std::vector<Ref<CanvasGroup>> bubbles; // all that were ever shown

bool BubbleFade::IsAnyUp() {
    return std::ranges::any_of(bubbles, [](const Ref<CanvasGroup>& bubble) {
        return bubble && bubble->Alpha() > 0 && bubble->GetObject().IsActiveInTree();
    });
}

void BubbleFade::In(CanvasGroup& bubble) {
    // Drops destroyed bubbles and an earlier entry of this one, so the list holds no duplicates.
    std::erase_if(bubbles, [&](const Ref<CanvasGroup>& one) { return !one || one == &bubble; });
    bubbles.push_back(&bubble);
    Tweens::Kill(&bubble);
    Tweens::Fade(&bubble, 1, bubbleFadeTime).RealTime();
}

void BubbleFade::Out(CanvasGroup& bubble, std::function<void()> then) {
    Tweens::Kill(&bubble);
    // The time shrinks with the alpha: from 0.5 the fade takes 0.1 s instead of 0.2 s.
    Tweens::Fade(&bubble, 0, bubble.Alpha() * bubbleFadeTime).RealTime().OnDone(std::move(then));
}
