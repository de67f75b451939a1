#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "bench/Await.h"
#include "bench/Measure.h"
#include "bench/PhysicsBaseline.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include "run/CPlayerInfo.h"
#include "tests/content/hero/CHeroTestBattle.h"

namespace {
constexpr size_t crowd = 40;

std::string Everything() {
    std::string abilities;
    for (EAbilityId ability : CResources::GetAllAbilities())
        if (CResources::GetAbilityConfig(ability)->dropSource != EAbilityDropSource::Nothing ||
            ability == EAbilityId::Storm)
            abilities += (abilities.empty() ? "" : ", ") + ToText(static_cast<int>(ability));
    auto number = [](auto id) { return ToText(static_cast<int>(id)); };
    return R"({"enemies": [], "health": 100000, "companions": [)" + number(EAiId::MinionMech) + ", " +
           number(EAiId::MinionDarkNun) + R"(], "superItem": )" + number(EItemId::SuperItem_Blades) +
           R"(, "abilities": [)" + abilities + "]}";
}

// A hero with all abilities that a run offers, a champion's ability, two companions and a super item that is always
// charged, against forty enemies.
class ArmedBattle {
public:
    ArmedBattle() {
        App::Reset();
        Scenes::Load("hero");
        App::Step(0.016f);
        battle = Find::First<CHeroTestBattle>();
        Json::Fill(*battle, Everything());
        Await([this] { return battle->IsOpen(); });
        Random::Seed(7);
        // Starts with a larger crowd, so that all pools are large enough for the measurement.
        for (int i = 0; i < 3000; i++)
            Fight(crowd * 5 / 4);
        battle->EnemyManager->InstaKill();
        for (int i = 0; i < 3000; i++)
            Fight();
        Require(battle->PlayerInfo->SuperItemUsesCount() > 1, "The hero doesn't use his super item");
    }
    ~ArmedBattle() { App::Reset(); }

    void Fight(size_t count = crowd) {
        for (auto& enemies = battle->EnemyManager->enemies; enemies.size() < count; next++) {
            Vec3 position{std::fmod(next * 7, 18.0f) - 9, 0, 12 + std::fmod(next * 11, 24.0f)};
            // Enemies with very much health: he doesn't fire at immortal ones, and a crowd that dies and respawns
            // immediately would explode without end.
            constexpr float lasts = 1e7f;
            battle->EnemyManager->SpawnAi(EAiId::CutterPistol, position, Quat(), 0)->DoSpawn(position, Quat(), lasts);
        }
        if (battle->PlayerInfo->SuperItemCooldown() < 1)
            battle->PlayerInfo->SetSuperItemCooldown(1);
        SimulatedInput::Press(Key::R);
        App::Step(0.016f);
    }

private:
    CHeroTestBattle* battle = nullptr;
    float next = 0;
};
} // namespace

// Limit for a room with everything that one run can contain, in which each hit causes lightning to all neighbours: at
// most twenty times the bare physics steps of a full room. Only pooled objects that do something for the first time
// allocate: about one allocation per frame.
static void FightWithEverything(benchmark::State& state) {
    ArmedBattle battle;
    PhysicsBaseline bare;
    MeasureAgainst(
        state, [&] { battle.Fight(); }, [&] { bare.Fight(); }, {.timesBare = 20, .allocations = 2});
}
BENCHMARK(FightWithEverything)->UseManualTime()->Iterations(1500)->Unit(benchmark::kMicrosecond);
