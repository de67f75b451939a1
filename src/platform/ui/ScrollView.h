#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/WheelReceiver.h"
#include <optional>

class RectTransform;

// Scrolls a long content vertically by finger or mouse wheel. It continues to move after a swipe and springs back at
// the ends.
class ScrollView : public Component, public WheelReceiver {
    DESCRIBED(ScrollView)

public:
    RectTransform* Content() const;
    // 1: top, 0: bottom; 1 if everything fits.
    float Vertical() const;
    void SetVertical(float newVertical);

    Listeners<float> changed;

    // Public, so that other elements can forward a drag.
    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

    bool TakeWheel(PointerEvent& event) override; // false: already at its end

protected:
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    float ViewportLength() const;
    float ScrollRange() const; // how far the content can move
    float Offset() const;      // how far it has moved up
    void SetOffset(float offset);
    void MeasureSwipe(float seconds);
    void Animate(float seconds); // continues a swipe, springs back or follows the wheel
    void NotifyChange();

    // authored
    Ref<RectTransform> content;

    std::optional<int> finger; // drags the content; of several, the last one that began
    float dragOffset = 0;      // at the start of the drag
    float dragStart = 0;
    std::optional<float> wheelTarget; // offset at which the wheel movement ends
    float speed = 0;                  // of a swipe that continues, in units per second
    float measuredSpeed = 0;          // of the last frame, whatever moved the content
    float lastOffset = 0;
    float lastVertical = 1;
};
