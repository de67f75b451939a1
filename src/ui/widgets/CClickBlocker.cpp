/*
 * Filters the gestures of the drag control beside it. A recognised gesture arrives in Pass, which
 * marks the event as blocked or runs the matching callback. Enable and Override store their states
 * separately, and Show derives the visible state from both through Active. Init connects the
 * gestures, so no callback runs before it.
 */
#include "ui/widgets/CClickBlocker.h"
#include "data/ids/Flags.h"
#include "engine/CExtension.h"
#include "platform/core/Log.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"
#include "ui/widgets/CClickDragControl.h"

DESCRIBE(CClickBlocker, CExtendedBehaviour)
END

void CClickBlocker::Init() {
    clickDragControl = Get<CClickDragControl>();
    canvasGroup = CachedCanvasGroup();
    // The canvas group is taken first, so that without a drag control the blocker can still be
    // shown and hidden; it just passes no gestures.
    if (!clickDragControl)
        return Log::Error("A click blocker needs a drag control beside it", this);
    clickDragControl->Init()
        .OnDragUp([this](PointerEvent& event) { Pass(EInputType::SwipeUp, onSwipeUp, event); })
        .OnDragDown([this](PointerEvent& event) { Pass(EInputType::SwipeDown, onSwipeDown, event); })
        .OnDragLeft([this](PointerEvent& event) { Pass(EInputType::SwipeLeft, onSwipeLeft, event); })
        .OnDragRight([this](PointerEvent& event) { Pass(EInputType::SwipeRight, onSwipeRight, event); })
        .OnTap([this](PointerEvent& event) { Pass(EInputType::Click, onClick, event); });
}

// Replaces the whole earlier permission. The mask's rectangle is copied here, so a mask that moves
// later needs another call. Without a mask, the position isn't checked.
CClickBlocker& CClickBlocker::Enable(bool state, EInputType inputType, const RectTransform* maskRect) {
    active = state;
    allowedInputType = state ? inputType : EInputType::None;
    rectDefined = state && maskRect;
    allowedRect = rectDefined ? maskRect->WorldRect() : Rect();
    Show();
    return *this;
}

void CClickBlocker::Override(std::optional<bool> blocksAll) {
    overridden = blocksAll;
    Show();
}

void CClickBlocker::Show() {
    if (canvasGroup)
        CExtension::SetEnableCanvas(*canvasGroup, Active());
}

CClickBlocker& CClickBlocker::OnSwipeUp(Action call) {
    onSwipeUp = std::move(call);
    return *this;
}

CClickBlocker& CClickBlocker::OnSwipeDown(Action call) {
    onSwipeDown = std::move(call);
    return *this;
}

CClickBlocker& CClickBlocker::OnSwipeLeft(Action call) {
    onSwipeLeft = std::move(call);
    return *this;
}

CClickBlocker& CClickBlocker::OnSwipeRight(Action call) {
    onSwipeRight = std::move(call);
    return *this;
}

CClickBlocker& CClickBlocker::OnTap(Action call) {
    onClick = std::move(call);
    return *this;
}

CClickBlocker& CClickBlocker::ResetCallbacks() {
    onSwipeUp = onSwipeDown = onSwipeLeft = onSwipeRight = onClick = nullptr;
    return *this;
}

void CClickBlocker::Pass(EInputType gesture, const Action& callback, PointerEvent& event) const {
    // Tests whether an override is set, not its value, so even Override(false) lets no gesture
    // through. With SwipeLeft | Click allowed, 1 | 16 = 17, a swipe up (4) shares no bit and is
    // blocked.
    event.isBlocked = overridden || !Overlaps(allowedInputType, gesture) || !EventInValidRect(event);
    if (event.isBlocked)
        return;
    if (gesture == EInputType::SwipeLeft)
        Log::Warning("LEFTO");
    // A copy, because the call may replace the callback.
    if (const Action call = callback)
        call();
}

bool CClickBlocker::EventInValidRect(const PointerEvent& event) const {
    return !rectDefined || (allowedRect.Contains(event.pressPosition) && allowedRect.Contains(event.position));
}
