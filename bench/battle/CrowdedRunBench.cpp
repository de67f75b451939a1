#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "bench/Driver.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "data/CResources.h"
#include "data/ids/EAbilityDropSource.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "platform/core/Threads.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Scenes.h"
#include <cmath>
#include <sys/resource.h>

namespace {
constexpr size_t frames = 5500; // until after the first boss

// Waits for other threads, or each run would be different, depending on the load of the machine.
void Step() {
    Threads::WaitUntilIdle();
    App::Step(1 / 60.0f);
}

// How often this thread was interrupted by others, which also use its caches.
long TimesDisturbed() {
    rusage used{};
    getrusage(RUSAGE_THREAD, &used);
    return used.ru_nvcsw + used.ru_nivcsw;
}

// An immortal bot enters chapter 9 with every ability.
bool EnterMine() {
    Random::Seed(1);
    Scenes::Load("bot-chapter9");
    auto isThere = [] { return CGameController::Instantiated() && Game().LevelController->CurrentRoom; };
    for (int i = 0; i < 5000 && !isThere(); i++)
        Step();
    if (!isThere())
        return false;
    CConfigDebug::Switches().likeABoss = CConfigDebug::Switches().blockLevelUpMenu = true;
    Random::Seed(1);
    for (EAbilityId ability : CResources::GetAllAbilities())
        if (CResources::GetAbilityConfig(ability)->dropSource != EAbilityDropSource::Nothing)
            Game().PlayerReference().Player->AddAbility(ability);
    Step(); // the first frame of a scene includes loading
    return true;
}

struct SFrame {
    double logic, rendering, bare; // milliseconds
    bool isDisturbed;
};

std::vector<SFrame> Play() {
    static double logicDone, renderingReady; // times of the last calls
    Frame::Add(Phase::Animation, [] { logicDone = MillisecondsWorked(); });
    Frame::Add(Phase::Draw, [] { renderingReady = MillisecondsWorked(); });
    SilenceDriver();
    PhysicsBaseline bare;
    std::vector<SFrame> played;
    while (played.size() < frames) {
        Threads::WaitUntilIdle();
        const long before = TimesDisturbed();
        const double begin = MillisecondsWorked();
        App::Step(1 / 60.0f);
        const double end = MillisecondsWorked();
        const bool isDisturbed = TimesDisturbed() != before;
        bare.Fight();
        played.push_back({end - renderingReady + logicDone - begin, renderingReady - logicDone,
                          MillisecondsWorked() - end, isDisturbed});
    }
    return played;
}

// The median of the bare steps around this frame, because the speed of a core varies.
double BareAround(std::span<const SFrame> played, size_t frame) {
    constexpr size_t apart = 10;
    const size_t first = frame < apart ? 0 : frame - apart, end = std::min(frame + apart + 1, played.size());
    std::vector<double> around;
    for (const SFrame& one : played.subspan(first, end - first))
        around.push_back(one.bare);
    const auto middle = around.begin() + static_cast<ptrdiff_t>(around.size() / 2);
    std::ranges::nth_element(around, middle);
    return *middle;
}

// Plays the same frames each time. Returns for each the time of the logic and of the rendering preparation, relative to
// the bare steps.
const Alone crowdedRun("crowded-run", [] {
    if (!Window::Open(WindowKind::Offscreen) || !EnterMine())
        return std::vector<double>();
    const std::vector<SFrame> played = Play();
    std::vector<double> times;
    for (size_t i = 0; i < played.size(); i++) {
        const double bare = played[i].isDisturbed ? 0 : BareAround(played, i);
        times.push_back(played[i].logic / bare);
        times.push_back(played[i].rendering / bare);
    }
    return times;
});

// The value that 99 % of the frames don't exceed. Ignores frames that were disturbed in every run.
double SlowestHundredth(std::span<const BestTime> measured, size_t kind) {
    std::vector<double> all;
    for (size_t i = kind; i < measured.size(); i += 2)
        if (std::isfinite(measured[i]))
            all.push_back(measured[i]);
    if (all.size() < frames / 2)
        return std::numeric_limits<double>::infinity();
    const auto slowest = all.end() - static_cast<ptrdiff_t>(all.size() / 100) - 1;
    std::ranges::nth_element(all, slowest);
    return *slowest;
}
} // namespace

// Limit: in the most crowded run, the logic of 99 % of the frames takes at most 9 times the bare physics steps of a
// full room, and the rendering preparation at most 8 times.
static void CrowdedRun(benchmark::State& state) {
    std::vector<BestTime> measured(2 * frames);
    for (auto _ : state)
        if (!crowdedRun.Run(measured))
            state.SkipWithError("the run has no end");
    AtMost(state, "simulation, times bare", SlowestHundredth(measured, 0), 9);
    AtMost(state, "rendering, times bare", SlowestHundredth(measured, 1), 8);
}
BENCHMARK(CrowdedRun)->Iterations(3)->Unit(benchmark::kSecond);
