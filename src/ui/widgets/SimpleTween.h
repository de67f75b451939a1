#pragma once
#include "platform/animation/Tween.h"
#include "platform/maths/Maths.h"
#include "ui/widgets/CTween.h"

// An animation of one value from start to end in real time, repeated a number of times or until it is stopped.
class SimpleTween : public CTween {
    DESCRIBED(SimpleTween)

public:
    void Tween(std::function<void()> onComplete) override;
    void Complete() override;
    void Stop() override;
    virtual float Delay() const { return 0; }
    virtual float TimeSeconds() const { return timeSeconds; }
    virtual bool IgnoreTimescale() const { return true; }
    virtual bool ResetOnEnd() const { return resetOnEnd; }

protected:
    // Stores the current value and sets the start value.
    virtual void Begin() = 0;
    virtual ::Tween Run() = 0;

private:
    void Play(float delay);

    // authored
    float timeSeconds = 0.6f;
    int repeatCount = -1; // negative: until it is stopped, and onComplete is never called
    bool pingPong = false;
    // Only for endless animations with pingPong: not 0 lets them rest after each repetition until the next multiple of
    // this time. All with the same interval move together, so between their movements the screen isn't redrawn.
    float intervalSeconds = 0;
    bool resetOnEnd = true;

    ::Tween running;
};
