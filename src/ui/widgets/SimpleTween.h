#pragma once
#include "platform/animation/Tween.h"
#include "platform/maths/Maths.h"
#include "ui/widgets/CTween.h"

// A value that goes from a start to an end in real time, once, several times or until it is stopped.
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
    // Remembers the present value and jumps to the start.
    virtual void Begin() = 0;
    virtual ::Tween Run() = 0;

private:
    // authored
    float timeSeconds = 0.6f;
    int repeatCount = -1; // below 0: until it is stopped, and nobody hears of an end
    bool pingPong = false;
    bool resetOnEnd = true;

    ::Tween running;
};
