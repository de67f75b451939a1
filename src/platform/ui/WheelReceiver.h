#pragma once

struct PointerEvent;

// A component that the mouse's wheel moves while the mouse rests on its object or on anything below that.
class WheelReceiver {
public:
    virtual ~WheelReceiver() = default;
    // The event's delta is the way of a finger that would do the same. False: whoever lies around it is asked.
    virtual bool TakeWheel(PointerEvent& event) = 0;
};
