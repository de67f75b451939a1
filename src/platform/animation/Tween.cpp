/*
 * Carries out the calls on tween handles by looking up the run behind the handle in the engine and
 * setting its fields. Once the run has ended, the lookup gives null and the option calls do
 * nothing, but still return the handle for chaining. A sequence gets its run at the first call
 * that edits it, and stores other tweens as timed items of that run.
 */
#include "platform/animation/Sequence.h"
#include "platform/animation/TweenEngine.h"
#include "platform/core/Log.h"

// Creates the run of a sequence at its first use.
TweenRun* Tween::Edit() {
    // Assigns only the Tween part of the sequence. The generation stays set after the end, so an
    // ended sequence doesn't get a second run.
    if (isSequence && generation == 0)
        static_cast<Tween&>(*this) = TweenEngine::Get().Make(nullptr, TweenRun::What::Sequence, {}, 0);
    return TweenEngine::Get().Find(*this);
}

Tween& Tween::Ease(EaseKind kind) {
    if (TweenRun* run = Edit())
        run->ease = kind;
    return *this;
}

Tween& Tween::Delay(float seconds) {
    if (TweenRun* run = Edit())
        run->delay = std::max(seconds, 0.0f);
    return *this;
}

Tween& Tween::Loops(int count, LoopKind kind) {
    if (TweenRun* run = Edit()) {
        run->loops = count == 0 ? 1 : count;
        run->loop = kind;
    }
    return *this;
}

Tween& Tween::RealTime() {
    if (TweenRun* run = Edit())
        run->realTime = true;
    return *this;
}

Tween& Tween::Relative() {
    if (TweenRun* run = Edit())
        run->isRelative = true;
    return *this;
}

Tween& Tween::Hold() {
    // Reads the start value now, so Relative has to come before Hold: the end value is computed in
    // the same step.
    if (TweenRun* run = Edit())
        run->MoveValue(0);
    return *this;
}

Tween& Tween::OnDone(std::function<void()> done) {
    if (TweenRun* run = Edit())
        run->done = std::move(done);
    return *this;
}

Tween& Tween::OnEnd(std::function<void()> ended) {
    if (TweenRun* run = Edit())
        run->ended = std::move(ended);
    return *this;
}

void Tween::Kill() {
    if (TweenRun* run = TweenEngine::Get().Find(*this))
        TweenEngine::Get().Kill(*run);
}

void Tween::Complete() {
    if (TweenRun* run = TweenEngine::Get().Find(*this))
        TweenEngine::Get().Complete(*run);
}

bool Tween::IsRunning() const { return TweenEngine::Get().Find(*this) != nullptr; }

// Null if it has ended.
TweenRun* Sequence::Open() {
    TweenRun* run = Edit();
    Require(!run || !run->hasStart, "A sequence can't be changed after its start");
    return run;
}

Sequence& Sequence::Append(Tween tween) {
    if (TweenRun* run = Open())
        Put(*run, run->length, tween);
    return *this;
}

Sequence& Sequence::Insert(float at, Tween tween) {
    if (TweenRun* run = Open())
        Put(*run, std::max(at, 0.0f), tween);
    return *this;
}

Sequence& Sequence::Wait(float seconds) {
    if (TweenRun* run = Open())
        run->length += std::max(seconds, 0.0f);
    return *this;
}

Sequence& Sequence::Call(std::function<void()> call) {
    if (TweenRun* run = Open())
        run->Put({run->length, 0, {}, std::move(call)});
    return *this;
}

void Sequence::Put(TweenRun& run, float at, Tween tween) {
    TweenRun* inner = TweenEngine::Get().Find(tween);
    if (!inner || inner == &run || inner->isInner)
        return;
    // An endless tween has an infinite total, which would make the sequence infinitely long. Two
    // yoyo loops end at the start value again.
    if (inner->loops < 0) {
        Log::Warning("An endless tween in a sequence plays once");
        inner->loops = inner->loop == LoopKind::Yoyo ? 2 : 1;
    }
    inner->isInner = true;
    // Includes delay and loops as they are now, so set these before adding the tween: a delay of
    // 0.2 and two loops of 0.5 take 1.2 seconds.
    float length = static_cast<float>(inner->Total());
    run.Put({at, length, tween, {}});
    run.length = std::max(run.length, at + length);
}
