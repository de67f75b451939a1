#pragma once
#include "platform/scene/Component.h"

class RectTransform;

// Shows which part of a list is seen, and moves it.
class Scrollbar : public Component {
    DESCRIBED(Scrollbar)

public:
    float Value() const { return value; }
    void SetValue(float newValue); // 0 bottom, 1 top
    void SetSeenPart(float part);  // the handle's length, 0..1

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
    Ref<RectTransform> handle; // its parent is the way that it slides along

    float grip = 0; // where the finger holds the handle
};
