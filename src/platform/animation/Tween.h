#pragma once
#include "platform/animation/Ease.h"
#include <cstdint>
#include <functional>

struct TweenRun;

ENUM(LoopKind, uint8_t, Restart, Yoyo)

// A value that glides to another by itself. This is only its handle: small, copied freely, harmless once the tween has
// ended. Everything is told to it in the frame in which it was made; its first step comes in the next one.
class Tween {
public:
    Tween() = default;

    Tween& Ease(EaseKind kind);
    Tween& Delay(float seconds);
    Tween& Loops(int count, LoopKind kind = LoopKind::Restart); // 0 counts as 1, below 0 is endless
    Tween& RealTime();                                          // runs on while game time stands still
    Tween& Relative();                                          // the end is a way from the start value
    Tween& OnDone(std::function<void()> done);                  // after the last loop
    Tween& OnEnd(std::function<void()> ended);                  // after that, and after a kill

    void Kill();     // leaves the value where it is
    void Complete(); // jumps to the end; an endless yoyo to where it began
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); } // so that routines can wait for it

    bool operator==(const Tween& other) const { return slot == other.slot && generation == other.generation; }

protected:
    friend class TweenEngine;
    TweenRun* Edit();

    uint32_t slot = 0;
    uint32_t generation = 0; // places are used again
    bool isSequence = false;
};
