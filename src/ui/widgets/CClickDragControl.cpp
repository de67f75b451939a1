#include "ui/widgets/CClickDragControl.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/PointerInput.h"
#include <cmath>

DESCRIBE(CClickDragControl, Graphic)
    FIELDS(dragThreshold)
END

CClickDragControl& CClickDragControl::Init() {
    locked = false;
    return *this;
}

CClickDragControl& CClickDragControl::OnDragDown(Gesture call) {
    dragDown = std::move(call);
    return *this;
}

CClickDragControl& CClickDragControl::OnDragUp(Gesture call) {
    dragUp = std::move(call);
    return *this;
}

CClickDragControl& CClickDragControl::OnDragLeft(Gesture call) {
    dragLeft = std::move(call);
    return *this;
}

CClickDragControl& CClickDragControl::OnDragRight(Gesture call) {
    dragRight = std::move(call);
    return *this;
}

CClickDragControl& CClickDragControl::OnTap(Gesture call) {
    click = std::move(call);
    return *this;
}

// A drag shorter than both thresholds counts as a tap, so that no gesture is lost between the two.
bool CClickDragControl::IsTap(const PointerEvent& event) const {
    const PointerInput* input = PointerInput::Current();
    return Distance(event.position, event.pressPosition) <
           std::max(dragThreshold, input ? input->DragThreshold() : 0.0f);
}

void CClickDragControl::OnEndDrag(PointerEvent& event) {
    if (locked || IsTap(event))
        return;
    const Vec2 way = event.position - event.pressPosition;
    const bool upright = std::abs(way.y) > std::abs(way.x);
    // A copy, because the call may replace the callback.
    const Gesture call = upright ? (way.y > 0 ? dragUp : dragDown) : (way.x > 0 ? dragRight : dragLeft);
    if (call)
        call(event);
    else
        PassUp(*this, PointerHook::EndDrag, event);
}

bool CClickDragControl::TakeWheel(PointerEvent& event) {
    const Gesture call = event.delta.y > 0 ? dragUp : dragDown;
    if (call && !locked && std::abs(event.delta.y) >= dragThreshold)
        call(event);
    return call || locked;
}

void CClickDragControl::OnClick(PointerEvent& event) {
    if (locked)
        return;
    const Gesture call = click;
    if (call && IsTap(event))
        call(event);
    else
        PassUp(*this, PointerHook::Click, event);
}
