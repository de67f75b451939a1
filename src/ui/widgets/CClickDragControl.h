#pragma once
#include "platform/ui/Graphic.h"
#include "platform/ui/WheelReceiver.h"
#include <functional>

// An invisible area that recognises swipes in four directions and taps. The mouse wheel counts as a vertical swipe.
// Gestures without a callback are passed to the parent, such as a scroll view.
class CClickDragControl final : public Graphic, public WheelReceiver {
    DESCRIBED(CClickDragControl)

public:
    using Gesture = std::function<void(PointerEvent&)>;

    CClickDragControl& Init();
    CClickDragControl& OnDragDown(Gesture callback);
    CClickDragControl& OnDragUp(Gesture callback);
    CClickDragControl& OnDragLeft(Gesture callback);
    CClickDragControl& OnDragRight(Gesture callback);
    CClickDragControl& OnTap(Gesture callback);
    // When locked, it blocks all gestures.
    void SetLocked(bool state) { locked = state; }

    bool TakeWheel(PointerEvent& event) override;

protected:
    void OnPotentialDrag(PointerEvent&) override {}
    void OnBeginDrag(PointerEvent&) override {}
    void OnDrag(PointerEvent&) override {}
    void OnEndDrag(PointerEvent& event) override;
    void OnClick(PointerEvent& event) override;

private:
    float SwipeDistance() const;

    // authored
    float dragThreshold = 30; // pixels; the game's own drag threshold is the minimum

    Gesture dragLeft, dragRight, dragUp, dragDown, click;
    bool locked = false;
    float wheel = 0;      // pixels since the last pause or swipe
    double lastWheel = 0; // real time
};
