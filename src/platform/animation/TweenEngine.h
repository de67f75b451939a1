// What moves all tweens. Only the tweens' own files know it.
#pragma once
#include "platform/animation/Tweens.h"
#include <memory>
#include <variant>
#include <vector>

// How a value of any kind is read and written.
template <class V> struct Access {
    std::function<V()> get;
    std::function<void(V)> set;
};

struct TweenRun {
    enum class What : uint8_t { Value, LocalPlace, WorldPlace, Scale, Rotation, Euler, Sequence };
    enum class Stage : uint8_t { Free, Running, Ended };

    uint32_t use = 0;
    Stage stage = Stage::Free;
    What what = What::Value;

    // as told
    EaseKind ease = EaseKind::OutQuad;
    LoopKind loop = LoopKind::Restart;
    Axes axes = Axes::XYZ;
    bool realTime = false;
    bool isRelative = false;
    bool isPunch = false;
    bool hasTarget = false;
    int loops = 1;
    int swings = 0;
    float elasticity = 0;
    float delay = 0;
    float length = 0; // of one pass
    Ref<Object> target;
    Vec4 end;
    std::variant<std::monostate, Access<float>, Access<Vec2>, Access<Vec3>, Access<Quat>, Access<Color>> access;
    std::function<void()> done, ended;

    // as it runs
    bool isInner = false;  // a sequence moves it
    bool hasStart = false; // the start value has been read
    int madeIn = 0;        // frame
    double time = 0;       // since it was made
    Vec4 start, way;       // of a turn: its axis and degrees

    // of a sequence
    struct Item {
        float at = 0;
        float length = 0;
        uint32_t place = none;
        std::function<void()> call; // instead of a tween
        bool isPassed = false;      // in this pass
    };
    static constexpr uint32_t none = ~0u;
    std::vector<Item> items;
    float lastAt = 0; // where the last appended one begins
    int pass = 0;
    float local = 0; // how far it has come in this pass

    double Total() const { return loops < 0 ? HUGE_VAL : delay + static_cast<double>(length) * loops; }
    void Put(Item item);
    void Forget(); // ready for the next use; keeps its memory
};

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
    uint32_t PlaceOf(const Tween& tween) const { return tween.place; }
    TweenRun& At(uint32_t place) { return runs[place / block][place % block]; }

    void Step();
    void Kill(TweenRun& run);
    void Complete(TweenRun& run);
    void Forget(); // drops all, without a word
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

    void MoveTo(TweenRun& run, double time);
    void MoveSequence(TweenRun& run, double moving);
    void PassTo(TweenRun& run, float local);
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
