/*
 * Owns the runs of all tweens and moves them once per frame. Step advances the time of each outer
 * run and passes it to MoveTo, which sets a value or plays the items of a sequence; inner runs are
 * moved only by their sequence. Runs that end are just marked, and ClearEnded recycles their slots
 * when the outermost Busy scope closes, so references stay valid during callbacks. Handles find
 * their run by slot and generation.
 */
#include "platform/animation/TweenEngine.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"

namespace {
[[maybe_unused]] const bool isTweenEngineRegistered = [] {
    Frame::Add(Phase::Tweens, [] { TweenEngine::Get().Step(); });
    Frame::AddReset([] { TweenEngine::Get().Reset(); });
    return true;
}();

constexpr float tolerance = 1e-5f; // for rounding errors in sums of time steps
} // namespace

TweenEngine& TweenEngine::Get() {
    static TweenEngine engine;
    return engine;
}

Tween TweenEngine::Make(Object* target, TweenRun::What what, Vec4 end, float seconds) {
    if (free.empty()) {
        // Slots count through the blocks: the second block holds 256 to 511. They are pushed in
        // descending order, so that the lowest is taken first.
        uint32_t first = static_cast<uint32_t>(runs.size()) * block;
        runs.push_back(std::make_unique<TweenRun[]>(block));
        for (uint32_t i = block; i-- > 0;)
            free.push_back(first + i);
    }
    Tween tween;
    tween.slot = free.back();
    free.pop_back();
    active.push_back(tween.slot);
    TweenRun& run = At(tween.slot);
    tween.generation = run.generation;
    tween.isSequence = what == TweenRun::What::Sequence;
    run.what = what;
    run.target = target;
    // Tells a target that was destroyed from one that never existed. Transform tweens need a
    // target, so null counts as lost there; a Value tween without one just runs on.
    run.hasTarget = what != TweenRun::What::Sequence && (target || what != TweenRun::What::Value);
    run.end = end;
    run.length = std::max(seconds, 0.0f);
    run.createdInFrame = Time::Frame();
    return tween;
}

TweenRun* TweenEngine::Find(const Tween& tween) {
    if (tween.generation == 0)
        return nullptr;
    TweenRun& run = At(tween.slot);
    return run.generation == tween.generation && !run.hasEnded ? &run : nullptr;
}

void TweenEngine::Step() {
    float game = Time::Delta(), real = Time::RealDelta();
    int frame = Time::Frame();
    ForEach(false, [&](TweenRun& run) {
        if (run.createdInFrame == frame)
            return;
        if (run.HasLostTarget())
            return Drop(run);
        run.time += run.realTime ? real : game;
        double total = run.Total();
        // Without the tolerance, a sum of steps slightly below the total would cost one more
        // frame. The total of an endless tween is infinite, so it doesn't end here.
        if (run.time < total - tolerance)
            return MoveTo(run, run.time);
        MoveTo(run, total);
        End(run, true);
    });
}

void TweenEngine::MoveTo(TweenRun& run, double time) {
    double moving = time - run.delay;
    // The value is left alone during the delay, unless the start was already read, as after Hold;
    // then the start value is written.
    if (moving < -tolerance && !run.hasStart)
        return;
    moving = std::max(moving, 0.0);
    try {
        if (run.what == TweenRun::What::Sequence)
            MoveSequence(run, moving);
        else
            run.MoveValue(moving);
    } catch (...) {
        Log::Exception(std::current_exception(), run.target.Get());
    }
}

// Plays one pass at a time, so that a long step doesn't skip items at the end of a pass. With
// length 1, three loops and a time of 2.5, it plays pass 0 and pass 1 to their ends, then pass 2
// to 0.5.
void TweenEngine::MoveSequence(TweenRun& run, double moving) {
    run.hasStart = true;
    // Without a length there are no passes to count, and an endless sequence would never leave the
    // loop below. Its items run again at each move instead.
    if (run.length <= 0) {
        Rewind(run);
        return PassTo(run, 0);
    }
    while (!run.hasEnded) {
        double begin = static_cast<double>(run.length) * run.pass;
        float local = static_cast<float>(std::clamp(moving - begin, 0.0, static_cast<double>(run.length)));
        bool isReversed = run.loop == LoopKind::Yoyo && run.pass % 2 == 1;
        PassTo(run, isReversed ? run.length - local : local);
        if (moving < begin - tolerance && run.pass > 0) { // an outer sequence plays backwards
            run.pass--;
            // The earlier pass is entered from its end, so its items must count as played. Yoyo
            // passes meet at the same position and need no jump.
            if (run.loop == LoopKind::Restart) {
                run.local = run.length;
                for (TweenRun::Item& item : run.items)
                    item.isPassed = true;
            }
        } else if (moving > begin + run.length + tolerance && (run.loops < 0 || run.pass + 1 < run.loops)) {
            run.pass++;
            if (run.loop == LoopKind::Restart)
                Rewind(run);
        } else {
            break;
        }
    }
}

void TweenEngine::PassTo(TweenRun& run, float local) {
    if (local < run.local)
        PassBackward(run, local);
    else
        PassForward(run, local);
}

void TweenEngine::PassForward(TweenRun& run, float local) {
    run.local = local;
    // Items are sorted by time, so the loop can stop at the first one that is not due yet.
    for (size_t i = 0; i < run.items.size() && run.items[i].at <= local + tolerance; i++) {
        TweenRun::Item& item = run.items[i];
        if (item.isPassed)
            continue;
        double time = local - item.at;
        // Set before the callbacks, so that a later visit in the same pass doesn't repeat them.
        item.isPassed = time >= item.length - tolerance;
        if (item.call) {
            Call(run, item.call);
        } else if (TweenRun* inner = Find(item.tween)) {
            if (inner->HasLostTarget()) {
                Drop(*inner);
                continue;
            }
            bool isDone = item.isPassed;
            MoveTo(*inner, isDone ? inner->Total() : time);
            // The inner run is not ended here, because the next loop needs it again. Its callbacks
            // are therefore called directly, once per forward pass.
            if (isDone) {
                Call(*inner, inner->done);
                Call(*inner, inner->ended);
            }
        }
        // A callback may have killed this sequence.
        if (run.hasEnded)
            return;
    }
}

// Callbacks are only called forwards.
void TweenEngine::PassBackward(TweenRun& run, float local) {
    // From last to first, so that if several tweens change the same value, the start value of the
    // earliest is written last.
    for (size_t i = run.items.size(); i-- > 0;) {
        TweenRun::Item& item = run.items[i];
        // Going back from 2 to 0.5, an item from 0 to 0.5 stays passed, while one that begins at 1
        // is rewound.
        bool isAhead = item.isPassed && item.length > 0 && item.at + item.length <= local;
        if (item.at > run.local || isAhead)
            continue;
        item.isPassed = false;
        TweenRun* inner = Find(item.tween);
        if (!inner || inner->HasLostTarget())
            continue;
        if (local > item.at) {
            MoveTo(*inner, local - item.at);
        } else {
            Rewind(*inner);
            inner->pass = 0;
        }
    }
    // Set last, because the loop compares the items with the old time.
    run.local = local;
}

// Restores the start values.
void TweenEngine::Rewind(TweenRun& run) {
    if (!run.hasStart)
        return;
    if (run.what != TweenRun::What::Sequence)
        return run.Show(0);
    // Items begin at 0 or later, so -1 lies before them and resets even those at 0.
    PassTo(run, -1);
    run.local = 0;
}

void TweenEngine::Reset() {
    ForEach(true, [this](TweenRun& run) { Drop(run); });
}

void TweenEngine::Kill(TweenRun& run) { End(run, false); }

void TweenEngine::Complete(TweenRun& run) {
    if (run.HasLostTarget())
        return Drop(run);
    // Gives an endless tween a finite end. Restart finishes the current pass; yoyo rounds up to an
    // even number of loops to end at the start value, so passes 2 and 3 both give 4.
    if (run.loops < 0) {
        int pass = run.length > 0 ? static_cast<int>(std::max(run.time - run.delay, 0.0) / run.length) : 0;
        run.loops = run.loop == LoopKind::Restart ? pass + 1 : pass / 2 * 2 + 2;
    }
    // A callback during the move may end this run. The scope keeps its slot from being recycled
    // before the check below.
    Busy busy(*this);
    MoveTo(run, run.Total());
    if (!run.hasEnded)
        End(run, true);
}

void TweenEngine::End(TweenRun& run, bool isDone) {
    if (run.hasEnded)
        return;
    Busy busy(*this);
    // Marked before the callbacks, so that a Kill or Complete from inside them finds no run and
    // can't end it twice.
    run.hasEnded = true;
    anyEnded = true;
    for (size_t i = 0; i < run.items.size(); i++)
        if (TweenRun* inner = Find(run.items[i].tween)) {
            // Inner tweens that were passed already had their callbacks. After a kill, the others
            // still get their end callback, but not the done one.
            if (isDone || run.items[i].isPassed)
                Drop(*inner);
            else
                End(*inner, false);
        }
    if (isDone)
        Call(run, run.done);
    Call(run, run.ended);
}

// Without callbacks.
void TweenEngine::Drop(TweenRun& run) {
    Busy busy(*this);
    run.hasEnded = true;
    anyEnded = true;
    for (TweenRun::Item& item : run.items)
        if (TweenRun* inner = Find(item.tween))
            Drop(*inner);
}

void TweenEngine::Call(TweenRun& run, const std::function<void()>& call) {
    if (!call)
        return;
    try {
        call();
    } catch (...) {
        Log::Exception(std::current_exception(), run.target.Get());
    }
}

void TweenEngine::ClearEnded() {
    if (!anyEnded)
        return;
    anyEnded = false;
    std::erase_if(active, [this](uint32_t slot) {
        TweenRun& run = At(slot);
        if (!run.hasEnded)
            return false;
        // Raises the generation, so that old handles to this slot no longer match.
        run.Reset();
        free.push_back(slot);
        return true;
    });
}
