/*
 * Maps a value between min and max to the horizontal anchors of a handle and a fill, and a pointer
 * position back to a value. Presses and drags meet in Follow, which goes through SetValue, so that
 * limits, display and listeners are handled in one place.
 */
#include "platform/ui/Slider.h"
#include "platform/core/Change.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(Slider, Component)
    FIELDS(min, max, value, handle, fillRect, changed)
END

RectTransform* Slider::FillRect() const { return fillRect.Get(); }

void Slider::SetMax(float newMax) {
    max = newMax;
    SetValue(value);
    // SetValue shows only a changed value, but a new max moves the handle even at the same value:
    // with min 0, 5 of 10 is 0.5 and 5 of 20 is 0.25.
    ShowValue();
}
void Slider::SetValue(float newValue) {
    newValue = std::max(min, std::min(newValue, max));
    if (!Change(value, newValue))
        return;
    ShowValue();
    changed(value);
}

void Slider::ShowValue() {
    float part = max > min ? Clamp01((value - min) / (max - min)) : 0;
    if (RectTransform* rect = handle.Get()) {
        rect->SetAnchorMin({part, rect->AnchorMin().y});
        rect->SetAnchorMax({part, rect->AnchorMax().y});
    }
    if (RectTransform* rect = fillRect.Get()) {
        rect->SetAnchorMin({0, rect->AnchorMin().y});
        rect->SetAnchorMax({part, rect->AnchorMax().y});
    }
}

void Slider::OnPointerDown(PointerEvent& event) { Follow(event); }
void Slider::OnPotentialDrag(PointerEvent& event) { event.usesThreshold = false; }
void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    RectTransform* part = handle ? handle.Get() : fillRect.Get();
    RectTransform* track = part ? part->ParentRect() : nullptr;
    if (event.button != 0 || !track || !CanvasGroup::AllowsPress(*this))
        return;
    Rect rect = track->GetRect();
    // SetValue keeps the limits when the pointer is beyond the ends of the track.
    if (rect.width > 0)
        SetValue(Lerp(min, max, (track->ToLocal(event.position).x - rect.x) / rect.width));
}

void Slider::OnFields() {
    // Applies the limits without calling the listeners.
    value = std::max(min, std::min(value, max));
    ShowValue();
}
void Slider::OnCreate() { ShowValue(); }
