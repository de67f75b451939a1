#include "platform/ui/ScrollView.h"
#include "platform/core/Change.h"
#include "platform/device/Input.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(ScrollView, Component)
    FIELDS(content, changed)
END

RectTransform* ScrollView::Content() const { return content.Get(); }

// The viewport is the parent of the content.
float ScrollView::ViewportLength() const {
    RectTransform* viewport = content ? content->ParentRect() : nullptr;
    return viewport ? viewport->GetRect().height : 0;
}
float ScrollView::ScrollRange() const {
    return content ? std::max(0.0f, content->GetRect().height * content->LocalScale().y - ViewportLength()) : 0;
}
float ScrollView::Offset() const {
    RectTransform* viewport = content ? content->ParentRect() : nullptr;
    if (!viewport)
        return 0;
    return content->LocalPosition().y + content->GetRect().Top() * content->LocalScale().y - viewport->GetRect().Top();
}
void ScrollView::SetOffset(float offset) {
    float change = offset - Offset();
    if (!content || change == 0)
        return;
    content->SetAnchoredPosition(content->AnchoredPosition() + Vec2{0, change});
    NotifyChange();
}

float ScrollView::Vertical() const {
    float range = ScrollRange();
    return range > 0 ? 1 - Offset() / range : 1;
}
void ScrollView::SetVertical(float newVertical) {
    speed = 0;
    wheelTarget.reset();
    SetOffset((1 - newVertical) * ScrollRange());
}

void ScrollView::NotifyChange() {
    float now = Vertical();
    if (Change(lastVertical, now))
        changed(now);
}

// A touch that stops a scrolling list presses nothing, because the player couldn't aim. If the list is nearly at rest,
// the touch is a normal press.
void ScrollView::OnPotentialDrag(PointerEvent& event) {
    constexpr float slow = 100; // units per second
    if (std::abs(measuredSpeed) > slow)
        event.pressed = nullptr;
    speed = 0;
    wheelTarget.reset();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    RectTransform* viewport = content ? content->ParentRect() : nullptr;
    if (!viewport || event.button != 0)
        return;
    finger = event.finger;
    dragStart = viewport->ToLocal(event.position - event.delta).y;
    dragOffset = Offset();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (finger != event.finger || !content || ScrollRange() == 0)
        return;
    float offset = dragOffset + content->ParentRect()->ToLocal(event.position).y - dragStart;
    float inside = std::clamp(offset, 0.0f, ScrollRange());
    // Beyond the ends, the content follows the finger less and less.
    float overshoot = std::abs(offset - inside), length = ViewportLength();
    float shown = length > 0 ? (1 - 1 / (overshoot * 0.55f / length + 1)) * length : 0;
    SetOffset(inside + (offset > inside ? shown : -shown));
}

void ScrollView::OnEndDrag(PointerEvent& event) {
    constexpr float slowestSwipe = 300; // units per second; a slower finger has stopped the list
    if (finger != event.finger)
        return;
    finger.reset();
    if (std::abs(speed) < slowestSwipe)
        speed = 0;
}

bool ScrollView::TakeWheel(PointerEvent& event) {
    RectTransform* viewport = content ? content->ParentRect() : nullptr;
    if (!viewport)
        return false;
    const float from = wheelTarget.value_or(std::clamp(Offset(), 0.0f, ScrollRange()));
    const float to =
        std::clamp(from + viewport->ToLocal(event.delta).y - viewport->ToLocal(Vec2()).y, 0.0f, ScrollRange());
    if (to == from)
        return wheelTarget.has_value(); // true while the content is still moving there
    wheelTarget = to;
    return true;
}

void ScrollView::OnLateUpdate() {
    float seconds = Time::RealDelta();
    if (!content || seconds <= 0)
        return;
    if (finger)
        MeasureSwipe(seconds);
    else
        Animate(seconds);
    measuredSpeed = (Offset() - lastOffset) / seconds;
    lastOffset = Offset();
}

void ScrollView::MeasureSwipe(float seconds) {
    float weight = std::min(seconds * 25, 1.0f); // mostly of the last 0.04 s
    if (IsOver(Input::LatestOf({*finger, {}}).phase))
        weight = std::min(weight, 0.5f); // the finger has moved only for a part of this frame
    speed = Lerp(speed, (Offset() - lastOffset) / seconds, weight);
}

void ScrollView::Animate(float seconds) {
    float offset = Offset();
    const float target = std::clamp(wheelTarget.value_or(offset), 0.0f, ScrollRange());
    if (offset != target) {
        offset = SmoothDamp(offset, target, speed, wheelTarget ? 0.05f : 0.1f, seconds);
        if (std::abs(offset - target) < 0.5f) {
            offset = target;
            speed = 0;
            wheelTarget.reset();
        }
        SetOffset(offset);
    } else if (wheelTarget.reset(); speed != 0) {
        speed *= std::pow(0.135f, seconds);
        if (std::abs(speed) < 1)
            speed = 0;
        SetOffset(offset + speed * seconds);
    } else {
        NotifyChange(); // the size of the content may have changed
    }
}

void ScrollView::OnDisable() {
    finger.reset();
    wheelTarget.reset();
    speed = measuredSpeed = 0;
}
