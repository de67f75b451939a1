/*
 * Keeps the PointerInput enabled last as the current one and hands presses and cancels on to
 * PointerTracker. Losing focus or pausing cancels everything.
 */
#include "platform/interface/PointerInput.h"
#include "platform/interface/PointerTracker.h"

DESCRIBE(PointerInput, Component)
    FIELDS(dragThreshold)
END

static Ref<PointerInput> current;

PointerInput* PointerInput::Current() { return current.Get(); }

void PointerInput::PressLying(SceneObject& taker) { PointerTracker::PressLying(taker); }
void PointerInput::CancelAll() { PointerTracker::CancelAll(); }

void PointerInput::OnEnable() { current = this; }
void PointerInput::OnDisable() {
    // Another instance may have been enabled since, and its entry must survive this one's end.
    if (current == this || !current)
        current = nullptr;
}
void PointerInput::OnFocus(bool focused) {
    if (!focused)
        CancelAll();
}
void PointerInput::OnPause(bool paused) {
    if (paused)
        CancelAll();
}
