/*
 * Measures two costly moments of boss fights in the demonstration scene: opening a boss's
 * introduction, and a frame in which a boss fires a whole salvo. Both benchmarks work on a scene
 * object that loads the scene, waits until the showroom exists and resets the application at the
 * end. For the salvos, the boss room is entered first, and each measured frame is followed by a
 * pause that clears the shots and heals the hero.
 */
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "ai/bosses/CBossShowroomController.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "bench/Await.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"

namespace {
// The demonstration scene in which every room has a boss, with the hero in front of the first one.
class BossScene {
public:
    BossScene() {
        App::Reset();
        Scenes::Load("bosses");
        Await([this] { return !CGameController::IsNull() && Game().BossShowroom; });
        AwaitRecords();
    }
    ~BossScene() { App::Reset(); }
    CGameController& Game() const { return *CGameController::Instance(); }
    void Step() const { App::Step(0.016f); }
    // Asks for the next room once per frame until the showroom is active, for at most 500 frames.
    // The three clicks then take the introduction forward, and the last step lets the scene react
    // to them.
    void EnterBossRoom() const {
        CBossShowroomController& showroom = *Game().BossShowroom;
        for (int i = 0; i < 500 && !showroom.GetObject().IsActive(); i++) {
            Game().LevelController->TryGoNextRoom(false);
            Step();
        }
        for (int i = 0; i < 3; i++)
            showroom.button_OnPointerClick();
        Step();
    }
};

// The order decides which entry of openings belongs to which boss, and both arrays need the same
// length.
constexpr std::array bosses{EAiId::BossPlant, EAiId::BossZombieSlobber, EAiId::BossRat, EAiId::BossSniper};
} // namespace

// Limit: 0.06 ms for each boss.
static void IntroductionOpens(benchmark::State& state) {
    BossScene scene;
    CBossShowroomController& showroom = *scene.Game().BossShowroom;
    std::array<BestTime, 4> openings;
    for (auto _ : state)
        for (size_t i = 0; i < openings.size(); i++) {
            // Only the call itself is timed. The clicks and frames after it prepare the showroom
            // for the next boss.
            openings[i].Time([&] { showroom.PlayBossAnim({bosses[i]}, nullptr); });
            for (int click = 0; click < 3; click++)
                showroom.button_OnPointerClick();
            for (int frame = 0; frame < 3; frame++)
                scene.Step();
        }
    // The slowest of the four bosses has to keep the limit, so a fast one can't hide a slow one.
    TimeAtMost(state, "ms", *std::ranges::max_element(openings), 0.06);
}
BENCHMARK(IntroductionOpens)->Iterations(10);

// The most expensive frame of a boss. Limits: four times the bare physics steps of a full room, and no allocations in
// most frames.
static void ShotsAtOnce(benchmark::State& state, EAiId boss, EEnemyWeapon weapon, int count) {
    BossScene scene;
    scene.EnterBossRoom();
    auto* shooter = scene.Game().EnemyManager->SpawnAi(boss, {0, 0, 20}, Quat(), 100);
    const std::vector<Vec3> noPath;
    // All shots are added and finished before the one step, so that they fall into the same frame.
    // Their directions are 3 apart: 40 shots cover 0 to 117, and 90 shots cover 0 to 267.
    auto frame = [&] {
        for (int i = 0; i < count; i++)
            shooter->AgentActionHandler.AddAndFinish(
                CAgentActionFireAi::Get(shooter, weapon, RotateY({0, 0, 1}, static_cast<float>(i * 3)), {0, 1, 20}, 0,
                                        {}, 0, 0, 0, true, noPath, nullptr, nullptr));
        scene.Step();
    };
    auto rest = [&] {
        scene.Game().ProjectilesManager->DisableAll();
        // otherwise his death would open a menu
        CurrentBattle::Hero()->SetHealth(CurrentBattle::Hero()->MaxHp(), false, false);
        for (int i = 0; i < 20; i++)
            scene.Step();
    };
    for (int i = 0; i < 20; i++) {
        frame();
        frame(); // up to twice as many, because the boss also fires by itself
        rest();
    }
    PhysicsBaseline bare;
    BestTime shooting, floor;
    std::vector<size_t> allocations; // of each frame
    for (auto _ : state) {
        // The count is taken around the shooting frame alone, so allocations of the baseline and
        // of the pause don't matter.
        const size_t before = Allocations::Count();
        shooting.Time(frame);
        allocations.push_back(Allocations::Count() - before);
        floor.Time([&] { bare.Fight(); });
        rest();
    }
    std::ranges::sort(allocations);
    // The middle of the sorted counts: with 40 frames it is entry 20, so at least 21 frames must
    // have been free of allocations. A few frames that enlarge a pool are tolerated.
    AtMost(state, "usual allocations", static_cast<double>(allocations[allocations.size() / 2]), 0);
    AtMost(state, "times bare", shooting / floor, 4);
}
BENCHMARK_CAPTURE(ShotsAtOnce, GreatPlant, EAiId::BossPlant, EEnemyWeapon::BossPlant1, 40)->Iterations(40);
BENCHMARK_CAPTURE(ShotsAtOnce, Beetle, EAiId::BossBettle, EEnemyWeapon::BossBettle1, 88)->Iterations(40);
BENCHMARK_CAPTURE(ShotsAtOnce, Evilian, EAiId::BossEvilian, EEnemyWeapon::BossEvilianPattern, 90)->Iterations(40);
