// Updates all tweens. Internal to the tween classes.
#pragma once
#include "platform/animation/TweenRun.h"
#include <memory>
#include <vector>

class TweenEngine {
    // Callbacks may end any tween, even their own, so ended ones are freed only after the outermost call.
    struct Busy {
        explicit Busy(TweenEngine& engine) : engine(engine) { engine.depth++; }
        ~Busy() {
            if (--engine.depth == 0)
                engine.ClearEnded();
        }
        TweenEngine& engine;
    };

public:
    static TweenEngine& Get();

    Tween Make(Object* target, TweenRun::What what, Vec4 end, float seconds);
    TweenRun* Find(const Tween& tween); // null if it has ended

    void Step();
    void Kill(TweenRun& run);
    void Complete(TweenRun& run);
    void Reset(); // removes all without callbacks
    // Visits tweens, optionally including those inside sequences.
    template <class F> void ForEach(bool innerToo, F visit) {
        Busy busy(*this);
        for (size_t i = 0, count = active.size(); i < count; i++) {
            TweenRun& run = At(active[i]);
            if (!run.hasEnded && (innerToo || !run.isInner))
                visit(run);
        }
    }

private:
    // Allocated in blocks, so that runs keep their address while callbacks create new ones
    static constexpr uint32_t block = 256;

    TweenRun& At(uint32_t slot) { return runs[slot / block][slot % block]; }
    void MoveTo(TweenRun& run, double time);
    void MoveSequence(TweenRun& run, double moving);
    void PassTo(TweenRun& run, float local);
    void PassForward(TweenRun& run, float local);
    void PassBackward(TweenRun& run, float local);
    void Rewind(TweenRun& run);
    void End(TweenRun& run, bool isDone);
    void Drop(TweenRun& run);
    void Call(TweenRun& run, const std::function<void()>& call);
    void ClearEnded();

    std::vector<std::unique_ptr<TweenRun[]>> runs;
    std::vector<uint32_t> free;
    std::vector<uint32_t> active; // in the order of creation
    int depth = 0;
    bool anyEnded = false;
};
