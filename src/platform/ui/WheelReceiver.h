#pragma once

struct PointerEvent;

// Receives the mouse wheel while the pointer is over its object or anything below it.
class WheelReceiver {
public:
    virtual ~WheelReceiver() = default;
    // The event's delta is the finger movement that has the same effect. False: not used, so the next receiver above is
    // asked.
    virtual bool TakeWheel(PointerEvent& event) = 0;
};
