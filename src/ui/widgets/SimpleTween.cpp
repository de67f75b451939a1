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
            // One that began shortly before the common movement skips it, or it would move twice.
            const double interval = intervalSeconds, shortestRest = interval / 3;
            const double sinceLast = std::fmod(Time::ForegroundSinceStart() + shortestRest, interval);
            Play(static_cast<float>(interval + shortestRest - sinceLast));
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
