#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/WheelReceiver.h"
#include <optional>

class RectTransform;
class Scrollbar;

// A window onto a longer content that a finger or the mouse's wheel pulls up and down. Springs at its ends, glides
// after a swing.
class ScrollView : public Component, public WheelReceiver {
    DESCRIBED(ScrollView)

public:
    RectTransform* Content() const;
    void SetContent(RectTransform* newContent);
    // 1 top, 0 bottom; 1 when all fits.
    float Vertical() const;
    void SetVertical(float newVertical);

    Listeners<float> changed;

    // Others may call these to hand on a drag that began on them.
    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

    bool TakeWheel(PointerEvent& event) override; // no: it is at its end there

protected:
    void OnCreate() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    float ViewportLength() const;
    float ScrollRange() const; // how far the content can move
    float Offset() const;      // how far it has moved up from its top
    void SetOffset(float offset);
    void Animate(float seconds); // glides, springs back, or follows the wheel
    void NotifyChange();

    // authored
    Ref<RectTransform> content;
    Ref<Scrollbar> scrollbar;

    bool isDragged = false;
    float dragOffset = 0; // when the drag began
    float dragStart = 0;
    std::optional<float> wheelTarget; // the offset to which the wheel has turned
    float speed = 0;                  // with which it goes on by itself, in units a second
    float measuredSpeed = 0;          // with which it moved last, whoever moves it
    float lastOffset = 0;
    float lastVertical = 1;
    bool isNotifying = false; // the scrollbar's answer is an echo
};
