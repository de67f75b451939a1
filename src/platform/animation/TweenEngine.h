// What moves all tweens. Only the tweens' own files know it.
#pragma once
#include "platform/animation/TweenRun.h"
#include <memory>
#include <vector>

class TweenEngine {
    // Callbacks may end the very tween that called them: what has ended is cleared when nothing runs any more.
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
    TweenRun* Find(const Tween& tween); // null once it has ended

    void Step();
    void Kill(TweenRun& run);
    void Complete(TweenRun& run);
    void Reset(); // drops all, without a word
    // Those that stand by themselves and, if wanted, those in sequences.
    template <class F> void ForEach(bool innerToo, F visit) {
        Busy busy(*this);
        for (size_t i = 0, count = active.size(); i < count; i++) {
            TweenRun& run = At(active[i]);
            if (run.stage != TweenRun::Stage::Ended && (innerToo || !run.isInner))
                visit(run);
        }
    }

private:
    static constexpr uint32_t block = 256; // runs stay where they are, since callbacks make new ones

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
    std::vector<uint32_t> active; // in the order in which they were made
    int depth = 0;
    bool hasEnded = false;
};
