// Measures the damage that each kind of enemy does to the hero. `build/release/bench/damage
// content/tables/damage.table` lets some of each kind fight a bot that stands still and one that dodges, and writes the
// damage per enemy. The content build uses these values to compare fights. Names after the file limit the measurement
// to these kinds.
#include "agents/player/CPlayer.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "battle/rooms/builder/CEnemyDamageRate.h"
#include "bench/Workers.h"
#include "data/CResources.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/content/Content.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"
#include "tests/content/bot/CBot.h"
#include "tests/content/hero/CHeroTestBattle.h"
#include <cstdio>
#include <set>

using Workers::frame, Workers::Step;

namespace {
constexpr Vec2 positions[] = {{-6, 24}, {5, 25},  {0, 28}, {-8, 31}, {3, 32},
                              {8, 34},  {-3, 36}, {6, 38}, {-9, 38}, {0.5f, 23}};

// As many as make a fight of typical length, including the enemies that they split into.
int Handful(const CConfigAi& kind) {
    constexpr float held = 1600;
    float health = kind.health;
    for (const CEnemiesToPreload& part : kind.additionEnemiesToPreload)
        health += CResources::GetEnemyConfig(part.id)->health * static_cast<float>(part.count);
    return std::clamp(static_cast<int>(std::round(held / health)), 2, static_cast<int>(std::size(positions)));
}

// Damage of one of them, as a share of the hero's health.
float Cost(const CConfigAi& kind, bool neverDodges, uint32_t seed) {
    constexpr float patience = 90;
    CBaseGame::Instance()->Pool().Reset();
    Scenes::Load("duel");
    Step();
    Random::Seed(seed);
    auto& battle = *Find::First<CHeroTestBattle>();
    auto& bot = *Find::First<CBot>();
    const int count = Handful(kind);
    std::string enemies;
    for (int i = 0; i < count; i++) {
        const Vec2 position = positions[(static_cast<size_t>(i) + seed) % std::size(positions)];
        enemies += Format("{0}{{\"kind\": \"{1}\", \"position\": [{2}, 0, {3}]}}", i > 0 ? ", " : "", kind.id,
                          position.x, position.y);
    }
    Json::Fill(battle, "{\"enemies\": [" + enemies + "]}");
    Json::Fill(bot, neverDodges ? R"({"neverDodges": true})" : R"({"neverDodges": false})");
    while (!battle.IsOpen())
        Step();
    CPlayer& hero = battle.Hero();
    float lost = 0;
    for (float time = 0; time < patience && !battle.EnemyManager->enemies.empty(); time += frame) {
        Step();
        lost += hero.MaxHp() - hero.Health();
        hero.SetHealth(hero.MaxHp(), false, false);
    }
    Destroy(&bot.GetObject()); // or it would outlive its scene
    return lost / hero.MaxHp() / static_cast<float>(count);
}

float MeasureAverage(const CConfigAi& kind, bool neverDodges) {
    constexpr uint32_t often = 24;
    float sum = 0;
    for (uint32_t seed = 1; seed <= often; seed++)
        sum += Cost(kind, neverDodges, seed);
    return sum / often;
}

// Measures the wanted kinds, or all if none is named, and takes the others from the existing table. Sorted by name.
std::string MeasureRows(const std::set<std::string>& wanted) {
    std::set<std::string> rows;
    for (const auto& [id, path] : CResourcesCategory::Of(EResourcesCategory::Enemies).Db) {
        const CConfigAi* kind = CResources::GetEnemyConfig(static_cast<EAiId>(id));
        if (kind->isBoss || kind->isAlies || kind->unlockChapter == EChapterId::Tutorial)
            continue;
        const std::string name = EnumName(kind->id);
        const auto* known = Content::Load<CEnemyDamageRate>("tables/damage/" + name);
        float standing = known ? known->standing : 0, dodging = known ? known->dodging : 0;
        if (!known || wanted.empty() || wanted.contains(name)) {
            standing = MeasureAverage(*kind, true);
            dodging = MeasureAverage(*kind, false);
            std::printf("%-26s %5.3f %5.3f\n", name.c_str(), standing, dodging);
            std::fflush(stdout);
        }
        rows.insert(
            Format("    \"{0}\": {{ \"standing\": {1:0.000}, \"dodging\": {2:0.000} }}", name, standing, dodging));
    }
    std::string text;
    for (const std::string& row : rows)
        text += (text.empty() ? "" : ",\n") + row;
    return text;
}

bool WriteTable(const char* path, const std::string& rows) {
    const std::string text =
        R"({ // Damage of one enemy of each kind to a hero who stands still, and to one who dodges, as shares of his health.
  // `build/release/bench/damage` measures and writes it.
  "class": "CEnemyDamageRate",
  "key": "id",
  "rows": {
)" + rows +
        "\n  }\n}\n";
    return Files::Write(path, {reinterpret_cast<const uint8_t*>(text.data()), text.size()});
}
} // namespace

int main(int count, char** words) {
    if (count < 2) {
        std::fputs("Usage: damage FILE [ENEMY...]   The content build reads content/tables/damage.table.\n", stderr);
        return 1;
    }
    const std::set<std::string> wanted(words + 2, words + count);
    const std::string rows = Workers::Run(1, [&](int) { return MeasureRows(wanted); }).front();
    return WriteTable(words[1], rows) ? 0 : 1;
}
