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

// Promised: under half a millisecond, the fighters of the next room included.
static void TheNextRoomBehindTheCurtain(benchmark::State& state) {
    Open("churchyard");
    CLevelController& level = *Game().LevelController;
    CConfigDebug::Switches().blockLevelUpMenu = true; // nobody would answer it
    Least change;
    for (auto _ : state) {
        Battlefield::Enemies()->InstaKill();
        for (int i = 0; i < 120; i++)
            App::Step(0.016f);
        change.Time([&] {
            level.CurrentRoom->OnRoomExit();
            level.SetNewRoom(level.GetNextRoom(ERoomType::Fight, EArenaEvent::Standard, true), false, false);
        });
    }
    CConfigDebug::Switches().blockLevelUpMenu = false;
    TimeAtMost(state, "ms", change, 0.5);
    App::Reset();
}
BENCHMARK(TheNextRoomBehindTheCurtain)->Iterations(3); // then comes a camp

// Promised: 60 numbers, 10 aiming lines and 100 footprints cost less than 0.1 ms more than a quiet frame.
static void NumbersLinesAndFootprints(benchmark::State& state) {
    Open("steering");
    bool isBusy = false;
    auto& lines = *Game().LasersTrajectoryController();
    int aimed[10] = {}, frame = 0;
    auto step = [&] {
        for (int i = 0; i < 10; i++) {
            lines.ClearRay(aimed[i]);
            if (isBusy)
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
    auto frames = [&](int count) {
        for (int i = 0; i < count; i++)
            step();
    };
    Least busy, quiet;
    for (auto _ : state)
        for (Least* least : {&busy, &quiet}) {
            isBusy = least == &busy;
            frames(300); // until all of the other kind is gone
            least->Time([&] { frames(60); });
        }
    TimeAtMost(state, "ms more", (busy - quiet) / 60, 0.1);
    App::Reset();
}
BENCHMARK(NumbersLinesAndFootprints)->Iterations(10)->Unit(benchmark::kMillisecond);

// Promised: from the first room to the ending no frame takes more than 4 ms of one core, or waits for the disk. Five of
// some fifty thousand are forgiven: a machine has hiccups of its own.
static void AWholeRun(benchmark::State& state) {
    constexpr size_t forgiven = 5;
    Least longest;
    size_t waits = 0;
    std::vector<double> frames;
    for (auto _ : state) {
        Open("finger-once");
        App::Step(1 / 60.0f); // the first one of a scene belongs to its loading
        const size_t before = Disk::Waits();
        for (frames.assign(forgiven + 1, 0); !App::IsQuitting();) {
            const double begin = MillisecondsWorked();
            App::Step(1 / 60.0f);
            frames.push_back(MillisecondsWorked() - begin);
        }
        waits += Disk::Waits() - before;
        std::ranges::nth_element(frames, frames.begin() + forgiven, std::greater());
        longest.Add(frames[forgiven]);
    }
    AtMost(state, "waits for the disk", static_cast<double>(waits), 0);
    TimeAtMost(state, "longest, ms", longest, 4);
    App::Reset();
}
BENCHMARK(AWholeRun)->Iterations(2)->Unit(benchmark::kSecond);
