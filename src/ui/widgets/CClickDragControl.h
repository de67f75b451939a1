#pragma once
#include "platform/ui/Graphic.h"
#include "platform/ui/WheelReceiver.h"
#include <functional>

// An unseen area that reads a finger: a swipe in one of four directions, or a tap. The mouse's wheel swipes up and
// down. What nobody here has asked for goes on to whatever lies around it, such as a list that scrolls.
class CClickDragControl final : public Graphic, public WheelReceiver {
    DESCRIBED(CClickDragControl)

public:
    using Gesture = std::function<void(PointerEvent&)>;

    CClickDragControl& Init();
    CClickDragControl& OnDragDown(Gesture call);
    CClickDragControl& OnDragUp(Gesture call);
    CClickDragControl& OnDragLeft(Gesture call);
    CClickDragControl& OnDragRight(Gesture call);
    CClickDragControl& OnTap(Gesture call);
    // Locked, it swallows everything.
    void SetLocked(bool state) { locked = state; }

    bool TakeWheel(PointerEvent& event) override;

protected:
    void OnPotentialDrag(PointerEvent&) override {}
    void OnBeginDrag(PointerEvent&) override {}
    void OnDrag(PointerEvent&) override {}
    void OnEndDrag(PointerEvent& event) override;
    void OnClick(PointerEvent& event) override;

private:
    bool IsTap(const PointerEvent& event) const;

    // authored
    float dragThreshold = 30; // screen pixels; at least those after which the game's other drags begin

    Gesture dragLeft, dragRight, dragUp, dragDown, click;
    bool locked = false;
};
