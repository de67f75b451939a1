#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "bench/Await.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "data/ids/EAiId.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "tests/content/enemies/CEnemiesDemo.h"
#include "tests/content/enemies/CHeroStandIn.h"

namespace {
constexpr int crowd = 40, flying = 300;

// The demonstration scene with all kinds of enemies, and a hero who runs in circles.
class FullBattle {
public:
    FullBattle() {
        App::Reset();
        Scenes::Load("enemies");
        App::Step(0.016f);
        Await([] { return Find::First<CEnemiesDemo>()->IsOpen(); });
        standIn = Find::First<CHeroStandIn>();
        for (int i = 0; i < 3000; i++) // until every pooled enemy has been used
            Fight(5);
    }
    ~FullBattle() { App::Reset(); }

    // The kind with the fewest enemies is spawned next.
    void Fill() {
        auto& manager = *CurrentBattle::Enemies();
        for (; manager.agents.size() < crowd; next++) {
            std::ranges::fill(living, 0);
            for (auto& ai : manager.agents)
                living[static_cast<size_t>(std::ranges::find(kinds, ai->AiId()) - kinds.begin())]++;
            EAiId rarest = kinds[static_cast<size_t>(std::ranges::min_element(living) - living.begin())];
            float index = static_cast<float>(next % 40);
            manager.SpawnAi(rarest, {std::fmod(index * 7, 20.0f) - 10, 0, 3 + std::fmod(index * 11, 35.0f)}, Quat(), 0);
        }
    }
    void Shoot() {
        auto& shots = *CurrentBattle::Projectiles();
        for (size_t i = shots.Projectiles().size(); i < flying; i++, next++)
            shots.FireProjectileKineticInDir({.projectileId = EProjectileId::Slime,
                                              .projectileSpeed = 9,
                                              .startPosition = {std::fmod(static_cast<float>(next) * 3, 20.0f) - 10, 1,
                                                                3 + std::fmod(static_cast<float>(next) * 7, 36.0f)},
                                              .dir = RotateY({0, 0, 1}, static_cast<float>(next * 37)),
                                              .staticGeometryCollisionMask = CObjectLayerMask::StaticGeometry(),
                                              .damageGeometryCollisionLayerMask = CObjectLayerMask::Player()});
    }
    // A frame with a full room, in which an enemy dies from time to time.
    void Fight(int framesBetweenDeaths) {
        if (frame % framesBetweenDeaths == 0 && !CurrentBattle::Enemies()->enemies.empty())
            CurrentBattle::Enemies()->enemies.front()->InstaKill();
        Fill();
        Shoot();
        Step();
    }
    void Step() {
        standIn->velocity = RotateY({0, 0, 8}, static_cast<float>(frame++));
        App::Step(0.016f);
    }

    CHeroStandIn* standIn = nullptr;

private:
    const std::vector<EAiId> kinds = CEnemiesDemo::Kinds();
    std::vector<int> living = std::vector<int>(kinds.size());
    size_t next = 0;
    int frame = 0;
};
} // namespace

// Limit: 2.3 times the bare rays and sweeps of a full room. Allocations only when more projectiles fly at once
// than ever before.
static void FortyEnemiesFight(benchmark::State& state) {
    FullBattle battle;
    for (int i = 0; i < 600; i++) {
        battle.Fill();
        battle.Step();
    }
    battle.Fill();
    PhysicsBaseline bare;
    MeasureAgainst(
        state, [&] { battle.Step(); }, [&] { bare.Fight(); }, {.timesBare = 2.3, .allocations = 0.5});
}
BENCHMARK(FortyEnemiesFight)->UseManualTime()->Iterations(600)->Unit(benchmark::kMicrosecond);

// Limit for the whole logic of a full room, deaths and spawns included: five times the bare physics steps.
// Allocations only when more effects are visible at once than ever before.
static void FullRoom(benchmark::State& state) {
    FullBattle battle;
    PhysicsBaseline bare;
    MeasureAgainst(
        state, [&] { battle.Fight(30); }, [&] { bare.Fight(); }, {.timesBare = 5, .allocations = 0.6});
}
BENCHMARK(FullRoom)->UseManualTime()->Iterations(600)->Unit(benchmark::kMicrosecond);
