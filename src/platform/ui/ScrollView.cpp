#include "platform/ui/ScrollView.h"
#include "platform/core/Change.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Scrollbar.h"

DESCRIBE(ScrollView, Component)
    FIELDS(content, scrollbar, changed)
END

RectTransform* ScrollView::Content() const { return content.Get(); }
void ScrollView::SetContent(RectTransform* newContent) { content = newContent; }

// The content's parent is the window through which it is seen.
float ScrollView::WindowLength() const {
    RectTransform* window = content ? content->ParentRect() : nullptr;
    return window ? window->GetRect().height : 0;
}
float ScrollView::HiddenLength() const {
    return content ? std::max(0.0f, content->GetRect().height * content->LocalScale().y - WindowLength()) : 0;
}
float ScrollView::Offset() const {
    RectTransform* window = content ? content->ParentRect() : nullptr;
    if (!window)
        return 0;
    return content->LocalPosition().y + content->GetRect().Top() * content->LocalScale().y - window->GetRect().Top();
}
void ScrollView::SetOffset(float offset) {
    float change = offset - Offset();
    if (!content || change == 0)
        return;
    content->SetPlace(content->Place() + Vec2{0, change});
    TellChange();
}

float ScrollView::Vertical() const {
    float hidden = HiddenLength();
    return hidden > 0 ? 1 - Offset() / hidden : 1;
}
void ScrollView::SetVertical(float newVertical) {
    if (isTelling)
        return;
    speed = 0;
    wheelGoal.reset();
    SetOffset((1 - newVertical) * HiddenLength());
}

void ScrollView::TellChange() {
    float now = Vertical();
    if (scrollbar) {
        float length = HiddenLength() + WindowLength();
        isTelling = true;
        scrollbar->SetSeenPart(length > 0 ? WindowLength() / length : 1);
        scrollbar->SetValue(now);
        isTelling = false;
    }
    if (Change(lastTold, now))
        changed(now);
}

// A touch that stops it presses nothing: what lies under the finger there is chance. One that crawls to its end is
// aimed at already.
void ScrollView::OnPotentialDrag(PointerEvent& event) {
    constexpr float crawl = 100; // units a second
    if (std::abs(pace) > crawl)
        event.pressed = nullptr;
    speed = 0;
    wheelGoal.reset();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    RectTransform* window = content ? content->ParentRect() : nullptr;
    if (!window || event.button != 0)
        return;
    isDragged = true;
    dragStart = window->ToLocal(event.position - event.delta).y;
    dragOffset = Offset();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (!isDragged || !content || HiddenLength() == 0)
        return;
    float offset = dragOffset + content->ParentRect()->ToLocal(event.position).y - dragStart;
    float inside = std::clamp(offset, 0.0f, HiddenLength());
    // Beyond its ends the content follows ever more slowly.
    float beyond = std::abs(offset - inside), length = WindowLength();
    float followed = length > 0 ? (1 - 1 / (beyond * 0.55f / length + 1)) * length : 0;
    SetOffset(inside + (offset > inside ? followed : -followed));
}

void ScrollView::OnEndDrag(PointerEvent&) { isDragged = false; }

bool ScrollView::TakeWheel(PointerEvent& event) {
    RectTransform* window = content ? content->ParentRect() : nullptr;
    if (!window)
        return false;
    const float from = wheelGoal.value_or(std::clamp(Offset(), 0.0f, HiddenLength()));
    const float to =
        std::clamp(from + window->ToLocal(event.delta).y - window->ToLocal(Vec2()).y, 0.0f, HiddenLength());
    if (to == from)
        return wheelGoal.has_value(); // it is still on its way there
    wheelGoal = to;
    return true;
}

void ScrollView::OnLateUpdate() {
    float seconds = Time::RealDelta();
    if (!content || seconds <= 0)
        return;
    if (isDragged)
        speed = Lerp(speed, (Offset() - lastOffset) / seconds, seconds * 10);
    else
        GoOn(seconds);
    pace = (Offset() - lastOffset) / seconds;
    lastOffset = Offset();
}

void ScrollView::GoOn(float seconds) {
    float offset = Offset();
    const float goal = std::clamp(wheelGoal.value_or(offset), 0.0f, HiddenLength());
    if (offset != goal) {
        offset = SmoothDamp(offset, goal, speed, wheelGoal ? 0.05f : 0.1f, seconds);
        if (std::abs(offset - goal) < 0.5f) {
            offset = goal;
            speed = 0;
            wheelGoal.reset();
        }
        SetOffset(offset);
    } else if (wheelGoal.reset(); speed != 0) {
        speed *= std::pow(0.135f, seconds);
        if (std::abs(speed) < 1)
            speed = 0;
        SetOffset(offset + speed * seconds);
    } else {
        TellChange(); // the content may have grown or shrunk
    }
}

void ScrollView::OnCreate() {
    if (scrollbar)
        scrollbar->changed.Add(Bind<&ScrollView::SetVertical>(this));
}
void ScrollView::OnDisable() {
    isDragged = false;
    wheelGoal.reset();
    speed = pace = 0;
}
