#pragma once
#include "platform/animation/Tween.h"

// Plays tweens, pauses and calls one after another. It can loop, be delayed and be ended like a single tween. Elements
// can't be added after it has started.
//
//     Sequence().Append(Tweens::Fade(group, 1, 0.2f)).Wait(1).Call([this] { Leave(); });
class Sequence : public Tween {
public:
    Sequence() { isSequence = true; }

    Sequence& Append(Tween tween);           // after all previous elements
    Sequence& Insert(float at, Tween tween); // seconds from the start
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);

private:
    TweenRun* Open();
    void Put(TweenRun& run, float at, Tween tween);
};
