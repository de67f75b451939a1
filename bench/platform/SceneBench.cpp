/*
 * Measures basic costs of the scene system: stepping idle components, taking a Ref, running and
 * starting routines, and copying a template. Each benchmark builds its scene between two
 * App::Reset calls, so no objects pass from one to the next. Only the work handed to Measure
 * counts, not the setup.
 */
#include "bench/Measure.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

// A component without frame hooks.
class CQuiet : public Component {
    DESCRIBED(CQuiet)
public:
    float value = 0;
    Ref<CQuiet> next;
};
DESCRIBE(CQuiet, Component)
    FIELDS(value, next)
END

class CPatient : public Component {
    DESCRIBED(CPatient)
public:
    Routine Wait() {
        // Never returns, so a started Wait is resumed frame after frame and the number of running
        // routines stays constant while measuring.
        while (true)
            co_await NextFrame();
    }
    Routine Blink() { co_await NextFrame(); }
};
DESCRIBE(CPatient, Component)
END

constexpr float frame = 1 / 60.0f;

static void TenThousandQuietComponents(benchmark::State& state) {
    App::Reset();
    for (int i = 0; i < 10000; i++)
        SceneObject::Create("Quiet").Add<CQuiet>();
    // The first step after creation stays outside the measurement, so work done only once for new
    // objects doesn't count.
    App::Step(frame);
    Measure(state, [] { App::Step(frame); });
    App::Reset();
}
BENCHMARK(TenThousandQuietComponents);

static void TakeRef(benchmark::State& state) {
    App::Reset();
    Ref<CQuiet> quiet = SceneObject::Create("Quiet").Add<CQuiet>();
    Measure(state, [&] {
        Ref<CQuiet> taken = quiet.Get();
        benchmark::DoNotOptimize(taken->value);
    });
    App::Reset();
}
BENCHMARK(TakeRef);

static void StepThousandRoutines(benchmark::State& state) {
    App::Reset();
    for (int i = 0; i < 1000; i++) {
        auto* patient = SceneObject::Create("Patient").Add<CPatient>();
        patient->StartRoutine(patient->Wait());
    }
    App::Step(frame);
    Measure(state, [] { App::Step(frame); });
    App::Reset();
}
BENCHMARK(StepThousandRoutines);

static void StartRoutine(benchmark::State& state) {
    App::Reset();
    auto* patient = SceneObject::Create("Patient").Add<CPatient>();
    auto startAndEnd = [&] {
        patient->StartRoutine(patient->Blink());
        // Carries Blink past its single co_await, so that it ends within the same turn and waiting
        // routines don't pile up.
        App::Step(frame);
    };
    startAndEnd();
    Measure(state, startAndEnd);
    App::Reset();
}
BENCHMARK(StartRoutine);

static void CopyTemplateOfHundredObjects(benchmark::State& state) {
    App::Reset();
    auto original = SceneObject::CreateTemplate("Tree");
    Transform* parent = &original->GetTransform();
    Ref<CQuiet> last = original->Add<CQuiet>();
    for (int i = 1; i < 100; i++) {
        SceneObject& child = SceneObject::Create("Branch", parent);
        CQuiet* quiet = child.Add<CQuiet>();
        quiet->next = last;
        last = quiet;
        // Children 1 to 10 hang under the root, 11 to 20 under child 10, and so on to 91 to 99
        // under child 90, so the copied tree is both wide and deep.
        if (i % 10 == 0)
            parent = &child.GetTransform();
    }
    Measure(state, [&] {
        Destroy(Instantiate(original.get()));
        App::Step(frame);
    });
    App::Reset();
}
BENCHMARK(CopyTemplateOfHundredObjects);
