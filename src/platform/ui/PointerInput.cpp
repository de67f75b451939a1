/*
 * Remembers the component enabled last as the current one and leaves the handling of pointers to
 * PointerTracker. Losing the focus or pausing cancels all presses.
 */
#include "platform/ui/PointerInput.h"
#include "platform/ui/PointerTracker.h"

DESCRIBE(PointerInput, Component)
    FIELDS(dragThreshold)
END

static Ref<PointerInput> current;

PointerInput* PointerInput::Current() { return current.Get(); }

void PointerInput::PressWithHeldFinger(SceneObject& receiver) { PointerTracker::PressWithHeldFinger(receiver); }
void PointerInput::CancelAll() { PointerTracker::CancelAll(); }

void PointerInput::OnEnable() { current = this; }
void PointerInput::OnDisable() {
    // Disabling an older component must not remove the one that has replaced it.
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
