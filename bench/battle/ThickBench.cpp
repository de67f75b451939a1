#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "bench/BareRoom.h"
#include "bench/Driver.h"
#include "bench/Measure.h"
#include "data/CResources.h"
#include "data/ids/EAbilityDropSource.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Scenes.h"
#include <thread>

namespace {
constexpr size_t frames = 5500; // up to the first boss, and past him

// A finger whom nothing hurts enters the ninth chapter with every gift.
bool EnterMine() {
    Random::Seed(1);
    Scenes::Load("finger-chapter9");
    auto isThere = [] { return CGameController::Instantiated() && Game().LevelController->CurrentRoom; };
    for (int i = 0; i < 5000 && !isThere(); i++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        App::Step(1 / 60.0f);
    }
    if (!isThere())
        return false;
    CConfigDebug::Switches().likeABoss = CConfigDebug::Switches().blockLevelUpMenu = true;
    Random::Seed(1); // nobody knows how many frames the way there took
    for (EAbilityId gift : CResources::GetAllAbilities())
        if (CResources::GetAbilityConfig(gift)->dropSource != EAbilityDropSource::Nothing)
            Game().PlayerReference().Player->AddAbility(gift);
    App::Step(1 / 60.0f); // the first one of a scene belongs to its loading
    return true;
}

// The same frames each time: what the bare steps take, then for each frame what it reckons and what it prepares to be
// drawn.
const Alone thickRun("thick-run", [] {
    if (!Window::Open(WindowKind::Offscreen) || !EnterMine())
        return std::vector<double>();
    static double reckoned, prepared; // when
    Frame::Add(Phase::Animation, [] { reckoned = MillisecondsWorked(); });
    Frame::Add(Phase::Draw, [] { prepared = MillisecondsWorked(); });
    SilenceDriver();
    BareRoom bare;
    Least floor;
    std::vector<double> measured{0};
    while (measured.size() <= 2 * frames) {
        const double begin = MillisecondsWorked();
        App::Step(1 / 60.0f);
        const double end = MillisecondsWorked();
        measured.push_back(end - prepared + reckoned - begin);
        measured.push_back(prepared - reckoned);
        floor.Time([&] { bare.Fight(); });
    }
    measured[0] = floor;
    return measured;
});

double SlowestHundredth(std::span<const Least> measured, size_t kind) {
    std::vector<double> all;
    for (size_t i = kind; i < measured.size(); i += 2)
        all.push_back(measured[i]);
    const auto place = all.end() - static_cast<ptrdiff_t>(all.size() / 100);
    std::ranges::nth_element(all, place);
    return *place;
}
} // namespace

// Promised: of a hundred frames of the thickest run, 99 reckon no longer than 20 times the bare steps of a full room,
// and prepare their picture in 12 times.
static void AThickRun(benchmark::State& state) {
    std::vector<Least> measured(2 * frames + 1);
    for (auto _ : state)
        if (!thickRun.Run(measured))
            state.SkipWithError("the run has no end");
    const std::span each = std::span(measured).subspan(1);
    AtMost(state, "simulation, times bare", SlowestHundredth(each, 0) / measured[0], 20);
    AtMost(state, "picture, times bare", SlowestHundredth(each, 1) / measured[0], 12);
}
BENCHMARK(AThickRun)->Iterations(3)->Unit(benchmark::kSecond);
