#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/CObjectLayer.h"
#include "battle/input/CInput.h"
#include "bench/Measure.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "engine/CBlockers.h"
#include "platform/physics/Physics.h"
#include "platform/physics/Walker.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include "run/CPlayerInfo.h"
#include "tests/content/hero/CHeroYard.h"
#include <deque>
#include <thread>

namespace {
constexpr size_t crowd = 40;
constexpr int rays = 300;

std::string Everything() {
    std::string gifts;
    for (EAbilityId gift : CResources::GetAllAbilities())
        if (CResources::GetAbilityConfig(gift)->dropSource != EAbilityDropSource::Nothing || gift == EAbilityId::Storm)
            gifts += (gifts.empty() ? "" : ", ") + ToText(static_cast<int>(gift));
    auto number = [](auto id) { return ToText(static_cast<int>(id)); };
    return R"({"foes": [], "health": 100000, "companions": [)" + number(EAiId::MinionMech) + ", " +
           number(EAiId::MinionDarkNun) + R"(], "superItem": )" + number(EItemId::SuperItem_Blades) +
           R"(, "abilities": [)" + gifts + "]}";
}

// A hunter who has learned all that levels teach, and a champion's own gift, two companions, a super item that is
// always full, and forty enemies.
class ArmedYard {
public:
    ArmedYard() {
        App::Reset();
        Scenes::Load("hero");
        App::Step(0.016f);
        yard = Find::First<CHeroYard>();
        Json::Fill(*yard, Everything());
        for (int i = 0; i < 2000 && !yard->IsOpen(); i++) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            App::Step(0.016f);
        }
        CConfigDebug::Instance()->likeABoss = true;
        for (size_t i = 0; i < crowd; i++)
            walkers.push_back(SceneObject::Create("Walker").Add<Walker>());
        for (int i = 0; i < 3000; i++)
            Fight();
    }
    ~ArmedYard() {
        CConfigDebug::Instance()->likeABoss = false;
        App::Reset();
    }

    void Fight() {
        for (auto& enemies = yard->EnemyManager->enemies; enemies.size() < crowd; next++) {
            Vec3 place{std::fmod(next * 7, 18.0f) - 9, 0, 12 + std::fmod(next * 11, 24.0f)};
            auto* enemy = yard->EnemyManager->SpawnAi(EAiId::CutterPistol, place, Quat(), 0);
            enemy->SetImmortal(true,
                               immortality.emplace_back()); // a crowd that is replaced at once would burst for ever
        }
        CInput::SetKeyDown(EInputKey::UseSuperItem);
        App::Step(0.016f);
    }
    void Bare() {
        for (int i = 0; i < rays; i++) {
            Vec3 from{static_cast<float>(i * 7 % 40) / 2 - 10, 1, static_cast<float>(i * 13 % 80) / 2 + 1};
            benchmark::DoNotOptimize(Physics::Ray(from, RotateY({0, 0, 1}, static_cast<float>(i * 37)), 0.3f,
                                                  CObjectLayerMask::StaticGeometry()));
        }
        for (size_t i = 0; i < walkers.size(); i++)
            walkers[i]->Move({0.05f, -0.16f, (int(next) + int(i)) % 2 ? 0.05f : -0.05f});
    }

private:
    CHeroYard* yard = nullptr;
    std::vector<Walker*> walkers;
    std::deque<CBlockers::Hold> immortality;
    float next = 0;
};
} // namespace

// Promised for a room fought with everything that one run can hold: at most 5 times the bare steps of a full room, and
// nothing allocated.
static void AFightWithEverything(benchmark::State& state) {
    ArmedYard yard;
    MeasureAgainst(
        state, [&] { yard.Fight(); }, [&] { yard.Bare(); }, {.timesBare = 5, .allocations = 0});
}
BENCHMARK(AFightWithEverything)->UseManualTime()->Iterations(600)->Unit(benchmark::kMicrosecond);
