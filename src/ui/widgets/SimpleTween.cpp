#include "ui/widgets/SimpleTween.h"
#include "platform/animation/Tweens.h"
#include "platform/scene/Time.h"
#include <cmath>

DESCRIBE(SimpleTween, CTween)
    FIELDS(timeSeconds, repeatCount, pingPong, intervalSeconds, resetOnEnd)
END

void SimpleTween::Tween(std::function<void()> onComplete) {
    CTween::Tween(std::move(onComplete));
    Begin();
    Play(Delay());
}

void SimpleTween::Play(float delay) {
    const bool rests = repeatCount < 0 && pingPong && intervalSeconds > 0;
    running = Run();
    running.Delay(delay)
        .Loops((pingPong ? 2 : 1) * (rests ? 1 : repeatCount), pingPong ? LoopKind::Yoyo : LoopKind::Restart)
        .OnDone([this, rests] {
            if (!rests)
                return Complete();
            const double interval = intervalSeconds;
            Play(static_cast<float>(interval - std::fmod(Time::ForegroundSinceStart(), interval)));
        });
    if (IgnoreTimescale())
        running.RealTime();
    if (rests) // others may change the value in the meantime, such as a punch
        running.Hold();
}

void SimpleTween::Complete() {
    if (ResetOnEnd())
        Reset();
    CTween::Complete();
}

void SimpleTween::Stop() {
    CTween::Stop();
    if (ResetOnEnd())
        Reset();
    running.Kill();
    Tweens::Kill(&Target().GetTransform());
}
