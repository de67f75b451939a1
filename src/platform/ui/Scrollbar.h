#pragma once
#include "platform/scene/Component.h"

class RectTransform;

// Shows and changes the visible part of a list.
class Scrollbar : public Component {
    DESCRIBED(Scrollbar)

public:
    float Value() const { return value; }
    void SetValue(float newValue); // 0: bottom, 1: top
    void SetSeenPart(float part);  // length of the handle, 0..1

    Listeners<float> changed;

    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnCreate() override;

private:
    void ShowValue();
    float PositionOf(const PointerEvent& event) const;

    // authored
    float value = 1;
    float seenPart = 0.2f;
    Ref<RectTransform> handle; // slides inside its parent

    float grip = 0; // where the finger holds the handle, 0..1 of the track
};
