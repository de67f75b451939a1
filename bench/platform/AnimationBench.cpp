/*
 * Measures what tweens and animators cost per frame. Each benchmark resets the App, fills a scene,
 * runs some work unmeasured, and then hands one unit of work to Measure, with limits on time or
 * allocations where they matter. The work goes through App::Step at 60 frames a second.
 */
#include "bench/Measure.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Tweens.h"
#include "platform/content/Content.h"
#include "platform/render/Figure.h"
#include "platform/scene/App.h"

constexpr float frame = 1 / 60.0f;

// Half of them move objects, half change a number. Limits: 0.04 milliseconds, no allocations.
static void StepThousandTweens(benchmark::State& state) {
    App::Reset();
    // Static, because the endless tweens below hold references to these elements, which must not
    // die with the function's stack.
    static float values[500];
    for (float& value : values) {
        Tweens::Move(&SceneObject::Create("Leaf").GetTransform(), {1, 2, 3}, 1).Loops(-1, LoopKind::Yoyo);
        Tweens::To(
            nullptr, [&value] { return value; }, [&value](float v) { value = v; }, 9, 1)
            .Ease(EaseKind::InOutSine)
            .Loops(-1);
    }
    // The first step runs unmeasured, so that its start-up work doesn't count against the limit of
    // no allocations.
    App::Step(frame);
    Measure(state, [] { App::Step(frame); }, {.milliseconds = 0.04, .allocations = 0});
    App::Reset();
}
BENCHMARK(StepThousandTweens);

// Limit: no allocations after the first time.
static void PopAHundredTimes(benchmark::State& state) {
    App::Reset();
    Transform& coin = SceneObject::Create("Coin").GetTransform();
    auto pop = [&] {
        for (int i = 0; i < 100; i++)
            Sequence()
                .Append(Tweens::Scale(&coin, {1.2f, 1.2f, 1}, frame))
                .Append(Tweens::Scale(&coin, {1, 1, 1}, frame))
                .OnDone([&coin] { benchmark::DoNotOptimize(coin); });
        // A sequence lasts two frames, so three steps let it finish and sequences don't pile up
        // from one call to the next.
        for (int i = 0; i < 3; i++)
            App::Step(frame);
    };
    pop();
    Measure(state, pop, {.allocations = 0});
    App::Reset();
}
BENCHMARK(PopAHundredTimes);

// Forty fighters that run, and attack in turn.
static void StepFortyFighters(benchmark::State& state) {
    App::Reset();
    auto* graph = Content::Load<AnimatorGraph>("animators/Enemy");
    if (!graph)
        return state.SkipWithError("the game's content is not packed");
    std::vector<Animator*> fighters;
    for (int i = 0; i < 40; i++) {
        SceneObject& fighter = SceneObject::Create("Fighter");
        fighter.Add<Figure>()->SetRecipe("ZombieNormal");
        fighters.push_back(fighter.Add<Animator>());
        fighters.back()->SetGraph(graph);
        // Fighters 0, 4, 8 and so on stand still; the other 30 run.
        fighters.back()->SetBool(Hash("IsMoving"), i % 4 != 0);
    }
    int frames = 0;
    auto step = [&] {
        // Frame 20 makes fighter 1 attack, frame 780 fighter 39 and frame 800 fighter 0, so the
        // 1000 unmeasured frames below give all forty a turn.
        if (++frames % 20 == 0)
            fighters[static_cast<size_t>(frames / 20 % 40)]->CrossFade(Hash("Attack"), 0.1f);
        App::Step(frame);
    };
    for (int i = 0; i < 1000; i++)
        step();
    Measure(state, step);
    App::Reset();
}
BENCHMARK(StepFortyFighters);
