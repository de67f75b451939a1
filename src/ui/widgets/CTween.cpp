#include "ui/widgets/CTween.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CTween, Record)
END

void CTween::Init(CTweener& owner) { tweener = &owner; }
SceneObject& CTween::Target() const { return tweener->GetObject(); }

void CTween::Tween(std::function<void()> newOnComplete) {
    onComplete = std::move(newOnComplete);
    isTweening = true;
}

void CTween::Complete() {
    isTweening = false;
    // The action may start the next tween.
    if (auto action = std::exchange(onComplete, nullptr))
        action();
}
