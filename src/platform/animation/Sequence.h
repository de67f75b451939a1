#pragma once
#include "platform/animation/Tween.h"

// Tweens, pauses and calls in a row. It loops, waits and ends like one tween, in its own kind of time. It begins to
// exist with the first thing that is put into it, and takes no more once it moves.
//
//     Sequence().Append(Tweens::Fade(group, 1, 0.2f)).Wait(1).Call([this] { Leave(); });
class Sequence : public Tween {
public:
    Sequence() { isSequence = true; }

    Sequence& Append(Tween tween);           // after everything so far
    Sequence& Join(Tween tween);             // together with the last appended one
    Sequence& Insert(float at, Tween tween); // seconds from the beginning
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);

private:
    TweenRun* Open();
    void Put(TweenRun& run, float at, Tween tween);
};
