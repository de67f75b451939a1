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
constexpr size_t frames = 5500; // up to the first boss, and past him

// What other threads work on is there in the next frame, however busy the machine: else each run would be another one.
void Step() {
    Threads::WaitUntilIdle();
    App::Step(1 / 60.0f);
}

// How often somebody else has had the core of this thread, and left his own in its caches.
long TimesDisturbed() {
    rusage used{};
    getrusage(RUSAGE_THREAD, &used);
    return used.ru_nvcsw + used.ru_nivcsw;
}

// A bot whom nothing hurts enters the ninth chapter with every gift.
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
    for (EAbilityId gift : CResources::GetAllAbilities())
        if (CResources::GetAbilityConfig(gift)->dropSource != EAbilityDropSource::Nothing)
            Game().PlayerReference().Player->AddAbility(gift);
    Step(); // the first one of a scene belongs to its loading
    return true;
}

struct SFrame {
    double reckoning, preparing, bare; // milliseconds
    bool isDisturbed;
};

std::vector<SFrame> Play() {
    static double reckoned, prepared; // when
    Frame::Add(Phase::Animation, [] { reckoned = MillisecondsWorked(); });
    Frame::Add(Phase::Draw, [] { prepared = MillisecondsWorked(); });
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
        played.push_back(
            {end - prepared + reckoned - begin, prepared - reckoned, MillisecondsWorked() - end, isDisturbed});
    }
    return played;
}

// What the bare steps usually took around this frame: a core is faster at one moment than at another.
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

// The same frames each time. For each, how many times longer than the bare steps it reckons, and prepares what is
// drawn.
const Alone thickRun("thick-run", [] {
    if (!Window::Open(WindowKind::Offscreen) || !EnterMine())
        return std::vector<double>();
    const std::vector<SFrame> played = Play();
    std::vector<double> times;
    for (size_t i = 0; i < played.size(); i++) {
        const double bare = played[i].isDisturbed ? 0 : BareAround(played, i);
        times.push_back(played[i].reckoning / bare);
        times.push_back(played[i].preparing / bare);
    }
    return times;
});

// Of those that were left in peace at least once.
double SlowestHundredth(std::span<const BestTime> measured, size_t kind) {
    std::vector<double> all;
    for (size_t i = kind; i < measured.size(); i += 2)
        if (std::isfinite(measured[i]))
            all.push_back(measured[i]);
    if (all.size() < frames / 2)
        return std::numeric_limits<double>::infinity();
    const auto place = all.end() - static_cast<ptrdiff_t>(all.size() / 100) - 1;
    std::ranges::nth_element(all, place);
    return *place;
}
} // namespace

// Promised: of a hundred frames of the thickest run, 99 reckon no longer than 26 times the bare steps of a full room,
// and prepare their picture in 8 times.
static void AThickRun(benchmark::State& state) {
    std::vector<BestTime> measured(2 * frames);
    for (auto _ : state)
        if (!thickRun.Run(measured))
            state.SkipWithError("the run has no end");
    AtMost(state, "simulation, times bare", SlowestHundredth(measured, 0), 26);
    AtMost(state, "picture, times bare", SlowestHundredth(measured, 1), 8);
}
BENCHMARK(AThickRun)->Iterations(3)->Unit(benchmark::kSecond);
