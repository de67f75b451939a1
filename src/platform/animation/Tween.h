#pragma once
#include "platform/animation/Ease.h"
#include <cstdint>
#include <functional>

struct TweenRun;

ENUM(LoopKind, uint8_t, Restart, Yoyo)

// Handle of a tween, which changes a value over time. It can be copied, and used safely after the tween has ended. Set
// all options in the frame of its creation; it starts to move in the next frame.
class Tween {
public:
    Tween() = default;

    Tween& Ease(EaseKind kind);
    Tween& Delay(float seconds);
    Tween& Loops(int count, LoopKind kind = LoopKind::Restart); // 0 counts as 1; negative: endless
    Tween& RealTime();                                          // continues while the game is paused
    Tween& Relative();                                          // the end value is added to the start value
    Tween& Hold();                                              // keeps the current value during the delay
    Tween& OnDone(std::function<void()> done);                  // after the last loop
    Tween& OnEnd(std::function<void()> ended);                  // after OnDone, and after Kill

    void Kill();     // keeps the current value
    void Complete(); // sets the end value; for an endless yoyo the start value
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); } // for routines that wait for it

    bool operator==(const Tween& other) const { return slot == other.slot && generation == other.generation; }

protected:
    friend class TweenEngine;
    TweenRun* Edit();

    uint32_t slot = 0;
    uint32_t generation = 0; // distinguishes tweens that used the same slot
    bool isSequence = false;
};
