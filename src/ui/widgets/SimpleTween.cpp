#include "ui/widgets/SimpleTween.h"
#include "platform/animation/Tweens.h"

DESCRIBE(SimpleTween, CTween)
    FIELDS(timeSeconds, repeatCount, pingPong, resetOnEnd)
END

void SimpleTween::Tween(std::function<void()> onComplete) {
    CTween::Tween(std::move(onComplete));
    Begin();
    running = Run();
    running.Delay(Delay())
        .Loops((pingPong ? 2 : 1) * repeatCount, pingPong ? LoopKind::Yoyo : LoopKind::Restart)
        .OnDone([this] { Complete(); });
    if (IgnoreTimescale())
        running.RealTime();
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
