#include "ui/widgets/CClickDragControl.h"
#include "platform/scene/Time.h"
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

CClickDragControl& CClickDragControl::OnDragDown(Gesture callback) {
    dragDown = std::move(callback);
    return *this;
}

CClickDragControl& CClickDragControl::OnDragUp(Gesture callback) {
    dragUp = std::move(callback);
    return *this;
}

CClickDragControl& CClickDragControl::OnDragLeft(Gesture callback) {
    dragLeft = std::move(callback);
    return *this;
}

CClickDragControl& CClickDragControl::OnDragRight(Gesture callback) {
    dragRight = std::move(callback);
    return *this;
}

CClickDragControl& CClickDragControl::OnTap(Gesture callback) {
    click = std::move(callback);
    return *this;
}

// A drag shorter than both thresholds counts as a tap, so that no gesture is lost between the two.
float CClickDragControl::SwipeDistance() const {
    const PointerInput* input = PointerInput::Current();
    return std::max(dragThreshold, input ? input->DragThreshold() : 0.0f);
}

void CClickDragControl::OnEndDrag(PointerEvent& event) {
    const Vec2 movement = event.position - event.pressPosition;
    if (locked || Length(movement) < SwipeDistance())
        return;
    const bool isVertical = std::abs(movement.y) > std::abs(movement.x);
    // A copy, because the call may replace the callback.
    const Gesture callback =
        isVertical ? (movement.y > 0 ? dragUp : dragDown) : (movement.x > 0 ? dragRight : dragLeft);
    if (callback)
        callback(event);
    else
        PassUp(*this, PointerHook::EndDrag, event);
}

bool CClickDragControl::TakeWheel(PointerEvent& event) {
    constexpr double pause = 0.2; // seconds; a trackpad sends many small steps without one
    const double now = Time::ForegroundSinceStart();
    if (now - lastWheel > pause || wheel * event.delta.y < 0)
        wheel = 0;
    lastWheel = now;
    wheel += event.delta.y;
    const Gesture callback = event.delta.y > 0 ? dragUp : dragDown;
    if (callback && !locked && std::abs(wheel) >= SwipeDistance()) {
        wheel = 0;
        callback(event);
    }
    return callback || locked;
}

void CClickDragControl::OnClick(PointerEvent& event) {
    if (locked)
        return;
    const Gesture callback = click;
    if (callback && event.farthest < SwipeDistance()) // a swipe that returns to its start isn't a tap
        callback(event);
    else
        PassUp(*this, PointerHook::Click, event);
}
