#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CFloatingTextController.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "battle/view/CTopdownRender.h"
#include "bench/Disk.h"
#include "bench/Measure.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include <thread>

static void Open(std::string_view scene) {
    App::Reset();
    Scenes::Load(scene);
    App::Step(0.016f);
    for (int i = 0; i < 1000 && !(CGameController::Instantiated() && Game().LevelController->CurrentRoom); i++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        App::Step(0.016f);
    }
}

// Promised: under 2 ms, the fighters of the next room included.
static void TheNextRoomBehindTheCurtain(benchmark::State& state) {
    Open("churchyard");
    CLevelController& level = *Game().LevelController;
    CConfigDebug::Switches().blockLevelUpMenu = true; // nobody would answer it
    double took = 0;
    for (auto _ : state) {
        state.PauseTiming();
        Battlefield::Enemies()->InstaKill();
        for (int i = 0; i < 120; i++)
            App::Step(0.016f);
        state.ResumeTiming();
        const double begin = MillisecondsWorked();
        level.CurrentRoom->OnRoomExit();
        level.SetNewRoom(level.GetNextRoom(ERoomType::Fight, EArenaEvent::Standard, true), false, false);
        took += MillisecondsWorked() - begin;
    }
    CConfigDebug::Switches().blockLevelUpMenu = false;
    TimeAtMost(state, "ms", took / static_cast<double>(state.iterations()), 2);
    App::Reset();
}
BENCHMARK(TheNextRoomBehindTheCurtain)->Iterations(8)->Unit(benchmark::kMicrosecond);

// Promised: 60 numbers, 10 aiming lines and 100 footprints cost less than 0.1 ms more than a quiet frame.
static void NumbersLinesAndFootprints(benchmark::State& state) {
    Open("steering");
    bool isBusy = state.range(0);
    auto& lines = *Game().LasersTrajectoryController();
    int aimed[10] = {}, frame = 0;
    auto step = [&] {
        for (int i = 0; isBusy && i < 10; i++) {
            lines.ClearRay(aimed[i]);
            aimed[i] = lines.DrawRay({0, 1, 10}, RotateY({0, 0, 1}, static_cast<float>(i * 36 + frame)), 2,
                                     LayerMask::All(), ELaserLineType::Normal);
        }
        if (isBusy && ++frame % 2) {
            Game().FloatingText()->AddText(EFloatingTextPart::Normal, frame, {0, 2, 10});
            Game().FloatingText()->AddText(EFloatingTextPart::Critical, frame, {0, 2, 12});
            Game().TopDownRenderer->AddFootstep({0, 0, 10}, Quat());
        }
        App::Step(0.016f);
    };
    for (int i = 0; i < 300; i++)
        step();
    Measure(state, step);
    App::Reset();
}
BENCHMARK(NumbersLinesAndFootprints)->Arg(0)->Arg(1)->Iterations(300)->Unit(benchmark::kMicrosecond);

// Promised: from the first room to the ending no frame takes more than 4 ms of one core, or waits for the disk.
static void AWholeRun(benchmark::State& state) {
    constexpr double promised = 4;
    double longest = 0;
    int frames = 0, late = 0, roundOfLongest = 0;
    size_t waits = 0;
    for (auto _ : state) {
        Open("finger-once");
        App::Step(1 / 60.0f); // the first one of a scene belongs to its loading
        waits = Disk::Waits();
        for (; !App::IsQuitting(); frames++) {
            double begin = MillisecondsWorked();
            App::Step(1 / 60.0f);
            double worked = MillisecondsWorked() - begin;
            late += worked > promised;
            if (worked > longest) {
                longest = worked;
                roundOfLongest = Game().LevelController->CurrentRound() + 1;
            }
        }
    }
    AtMost(state, "waits for the disk", static_cast<double>(Disk::Waits() - waits), 0);
    state.counters["frames"] = frames;
    TimeAtMost(state, "longest, ms", longest, promised);
    state.counters["in round"] = roundOfLongest;
    state.counters["above 4 ms"] = late;
    App::Reset();
}
BENCHMARK(AWholeRun)->Iterations(1)->Unit(benchmark::kSecond);
