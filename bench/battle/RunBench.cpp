#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CFloatingTextController.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "battle/view/CTopdownRender.h"
#include "bench/Await.h"
#include "bench/Disk.h"
#include "bench/Measure.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"

static void Open(std::string_view scene) {
    App::Reset();
    Scenes::Load(scene);
    Await([] { return CGameController::Instantiated() && Game().LevelController->CurrentRoom; }, 0);
}

// Limit: half a millisecond, including the enemies of the next room.
static void EnterNextRoom(benchmark::State& state) {
    Open("churchyard");
    CLevelController& level = *Game().LevelController;
    CConfigDebug::Switches().blockLevelUpMenu = true; // or a menu would wait for input
    BestTime change;
    for (auto _ : state) {
        CurrentBattle::Enemies()->InstaKill();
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
BENCHMARK(EnterNextRoom)->Iterations(3); // the fourth room has no enemies

// Limit: 0.035 ms per frame for 60 damage numbers, 10 aiming lines and 100 footsteps.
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
    BestTime busy, quiet;
    for (auto _ : state)
        for (BestTime* least : {&busy, &quiet}) {
            isBusy = least == &busy;
            frames(300); // until everything from the last measurement is gone
            least->Time([&] { frames(60); });
        }
    TimeAtMost(state, "ms more", (busy - quiet) / 60, 0.035);
    App::Reset();
}
BENCHMARK(NumbersLinesAndFootprints)->Iterations(10)->Unit(benchmark::kMillisecond);

static bool IsBetweenRooms() {
    return CGameController::Instantiated() && Game().LevelController && Game().LevelController->IsBlendingToNewRoom;
}

// The same run each time, frame by frame. The second half of the result has those between two rooms.
constexpr size_t enough = 100000; // frames; the run takes about 50 000
static const Alone wholeRun("whole-run", [] {
    Random::Seed(1);
    Open("bot-once");
    Random::Seed(1);      // independent of how many frames the loading took
    App::Step(1 / 60.0f); // the first frame of a scene includes loading
    std::vector<double> frames(2 * enough);
    const size_t waits = Disk::Waits();
    for (size_t frame = 1; !App::IsQuitting(); frame++) {
        if (frame == enough)
            return std::vector<double>();
        const double begin = MillisecondsWorked();
        App::Step(1 / 60.0f);
        frames[frame + (IsBetweenRooms() ? enough : 0)] = MillisecondsWorked() - begin;
    }
    frames[0] = static_cast<double>(Disk::Waits() - waits);
    return frames;
});

// Limit: from the first room to the end screen, no frame takes more than 6 ms of one core or waits for the disk. That
// includes the bot, which searches for buttons when a menu opens. Between two rooms, behind a black screen, a frame may
// take 25 ms, because the scenery changes. Each frame counts with its fastest run, which excludes disturbances by the
// machine.
static void WholeRun(benchmark::State& state) {
    std::vector<BestTime> frames(2 * enough);
    for (auto _ : state)
        if (!wholeRun.Run(frames))
            state.SkipWithError("the run has no end");
    AtMost(state, "waits for the disk", frames[0], 0);
    const auto middle = frames.begin() + enough;
    TimeAtMost(state, "longest, ms", *std::max_element(frames.begin() + 1, middle), 6);
    TimeAtMost(state, "longest between rooms, ms", *std::max_element(middle, frames.end()), 25);
}
BENCHMARK(WholeRun)->Iterations(3)->Unit(benchmark::kSecond);
