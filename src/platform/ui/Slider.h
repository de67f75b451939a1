#pragma once
#include "platform/scene/Component.h"

class RectTransform;

// A value that the player sets by a handle. When disabled, it is a progress bar and ignores fingers.
class Slider : public Component {
    DESCRIBED(Slider)

public:
    void SetMax(float newMax);
    float Value() const { return value; }
    void SetValue(float newValue); // clamped to its limits

    RectTransform* FillRect() const;

    Listeners<float> changed;

    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnCreate() override;

private:
    void Follow(const PointerEvent& event);
    void ShowValue();

    // authored
    float min = 0;
    float max = 1;
    float value = 0;
    Ref<RectTransform> handle; // slides inside its parent
    Ref<RectTransform> fillRect;
};
