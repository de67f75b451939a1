/*
 * Places a handle on a vertical track for a scroll value of 0..1, and turns presses and drags back
 * into that value. Both directions rest on one rule: the handle's lower edge lies at value * (1 -
 * seenPart) of the track. A change first moves the handle and then calls the listeners.
 */
#include "platform/ui/Scrollbar.h"
#include "platform/core/Change.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(Scrollbar, Component)
    FIELDS(value, seenPart, handle, changed)
END

void Scrollbar::SetValue(float newValue) {
    newValue = Clamp01(newValue);
    if (!Change(value, newValue))
        return;
    ShowValue();
    changed(value);
}
void Scrollbar::SetSeenPart(float part) {
    part = Clamp01(part);
    if (Change(seenPart, part))
        ShowValue();
}

void Scrollbar::ShowValue() {
    if (RectTransform* rect = handle.Get()) {
        // With value 0.5 and seenPart 0.2 the handle spans 0.4 to 0.6.
        float low = value * (1 - seenPart);
        rect->SetAnchorMin({rect->AnchorMin().x, low});
        rect->SetAnchorMax({rect->AnchorMax().x, low + seenPart});
    }
}

// Position of the pointer on the track, 0: bottom, 1: top.
float Scrollbar::PositionOf(const PointerEvent& event) const {
    RectTransform* track = handle ? handle->ParentRect() : nullptr;
    Rect rect = track ? track->GetRect() : Rect{};
    return rect.height > 0 ? (track->ToLocal(event.position).y - rect.y) / rect.height : 0;
}

void Scrollbar::OnPointerDown(PointerEvent& event) {
    if (!handle)
        return;
    float low = value * (1 - seenPart);
    float at = PositionOf(event);
    bool holdsHandle = at >= low && at <= low + seenPart;
    // A press on the handle keeps its place under the finger; a press beside it centres the handle
    // there.
    grip = holdsHandle ? at - low : seenPart / 2;
    if (!holdsHandle)
        OnDrag(event);
}
void Scrollbar::OnPotentialDrag(PointerEvent& event) { event.usesThreshold = false; }
void Scrollbar::OnDrag(PointerEvent& event) {
    // A full-length handle has no room to move, and the division would be by zero.
    if (handle && seenPart < 1)
        SetValue((PositionOf(event) - grip) / (1 - seenPart));
}

void Scrollbar::OnFields() { ShowValue(); }
void Scrollbar::OnCreate() { ShowValue(); }
