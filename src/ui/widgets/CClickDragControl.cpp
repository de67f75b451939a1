#include "ui/widgets/CClickDragControl.h"
#include "platform/interface/PointerEvent.h"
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

void CClickDragControl::OnDestroy() {
    dragLeft = dragRight = dragUp = dragDown = click = nullptr;
    Graphic::OnDestroy();
}

void CClickDragControl::OnEndDrag(PointerEvent& event) {
    const Vec2 way = event.position - event.pressPosition;
    if (locked || std::hypot(way.x, way.y) < dragThreshold)
        return;
    const bool upright = std::abs(way.y) > std::abs(way.x);
    // A copy: the call may put another in its place.
    const Gesture call = upright ? (way.y > 0 ? dragUp : dragDown) : (way.x > 0 ? dragRight : dragLeft);
    if (call)
        call(event);
    else
        PassUp(*this, PointerHook::EndDrag, event);
}

void CClickDragControl::OnClick(PointerEvent& event) {
    if (locked)
        return;
    const Vec2 way = event.position - event.pressPosition;
    const Gesture call = click;
    if (call && std::hypot(way.x, way.y) < dragThreshold)
        call(event);
    else
        PassUp(*this, PointerHook::Click, event);
}
