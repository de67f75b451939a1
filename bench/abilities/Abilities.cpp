// What abilities are worth. `build/release/bench/abilities` fights with each of them: alone, twice, and beside each
// other one; a number names another gun than the first. At the end it names the pairs that make a hunter weaker than
// one of them. `abilities items` asks the same of super items.
#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/core/Log.h"
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"
#include "tests/content/hero/CHeroTestBattle.h"
#include <cstdio>
#include <map>
#include <thread>

namespace {
using Gifts = std::vector<EAbilityId>;
constexpr float frame = 1 / 60.0f;
constexpr float hunters = 40; // of the damage is his own

struct SWorth {
    float damage = 0;  // a second, to somebody who holds out
    float seconds = 0; // until a room of ten is empty
};

CHeroTestBattle& Open(EItemId weapon, const Gifts& abilities, uint32_t luck, EItemId superItem = EItemId::None) {
    CBaseGame::Instance()->Pool().Reset();
    Scenes::Load("hero");
    App::Step(frame);
    Random::Seed(luck);
    auto* yard = Find::First<CHeroTestBattle>();
    yard->weapon = weapon;
    yard->damage = hunters + CResources::GetWeaponConfig(weapon)->damage;
    yard->abilities = abilities;
    yard->superItem = superItem;
    Json::Fill(*yard, R"({"enemies": []})");
    while (!yard->IsOpen()) {
        App::Step(frame);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    CPlayer& hero = yard->Hero();
    hero.SetHealth(hero.MaxHp() / 2, false, false); // rage tells
    return *yard;
}

CAgentEnemy& Call(CHeroTestBattle& yard, Vec2 place, float health) {
    CResources::GetEnemyConfig(EAiId::ZombieNormal)->health = health;
    return yard.Call(EAiId::ZombieNormal, {place.x, 0, place.y});
}

float DamageASecond(EItemId weapon, const Gifts& abilities, uint32_t luck) {
    constexpr float seconds = 15, health = 50000;
    CHeroTestBattle& yard = Open(weapon, abilities, luck);
    Ref<CAgentEnemy> enemy;
    float done = 0;
    for (float time = 0; time < seconds; time += frame) {
        if (!enemy || enemy->IsDead()) // killed at once: that is the other column's business
            enemy = &Call(yard, {0, 20}, health);
        App::Step(frame);
        if (!enemy || enemy->IsDead())
            continue;
        done += enemy->MaxHp() - enemy->Health();
        enemy->SetHealth(enemy->MaxHp(), false, false);
        enemy->GetTransform().SetPosition({0, 0, 20});
    }
    return done / seconds;
}

float SecondsForARoom(EItemId weapon, const Gifts& abilities, uint32_t luck) {
    constexpr Vec2 places[] = {{-6, 18}, {5, 19},    {0, 22}, {-8, 25}, {3, 26},
                               {8, 28},  {0.5f, 30}, {6, 34}, {-9, 10}, {1, 4}};
    constexpr float patience = 60;
    CHeroTestBattle& yard = Open(weapon, abilities, luck);
    const CConfigItemWeapon& gun = *CResources::GetWeaponConfig(weapon);
    float toughness = 0.7f; // in seconds of fire: each another one, for no gun fells them all with its last bullet
    for (Vec2 place : places) {
        Call(yard, place, toughness * (hunters + gun.damage) / gun.attackSpeed);
        toughness += 0.15f;
    }
    float time = 0;
    for (; time < patience && !yard.EnemyManager->enemies.empty(); time += frame)
        App::Step(frame);
    return time;
}

SWorth Try(EItemId weapon, const Gifts& abilities, uint32_t luck = 1) {
    return {DamageASecond(weapon, abilities, luck), SecondsForARoom(weapon, abilities, luck)};
}

SWorth TryOften(EItemId weapon, const Gifts& abilities) {
    constexpr uint32_t often = 24;
    SWorth mean;
    for (uint32_t luck = 2; luck < 2 + often; luck++) {
        const SWorth one = Try(weapon, abilities, luck);
        mean.damage += one.damage / often;
        mean.seconds += one.seconds / often;
    }
    return mean;
}

// To a crowd that has come near.
float DamageToMany(EItemId weapon, EItemId superItem, float seconds) {
    CHeroTestBattle& yard = Open(weapon, {}, 1, superItem);
    std::vector<Ref<CAgentEnemy>> enemies;
    for (Vec2 place : {Vec2{0, 14}, {3, 15}, {-4, 17}, {2, 19}, {-2, 22}, {5, 24}})
        enemies.emplace_back(&Call(yard, place, 1e6f));
    for (float time = 0; time < 0.6f; time += frame) // he has just come
        App::Step(frame);
    SimulatedInput::Press(Key::R);
    App::Step(frame);
    yard.Hero().Teleport(yard.Hero().Position() - Vec3{2.5f, 0, 0}, Quat()); // the statue wakes when he steps aside
    for (float time = 0; time < seconds; time += frame)
        App::Step(frame);
    float done = 0;
    for (const Ref<CAgentEnemy>& enemy : enemies)
        done += enemy->MaxHp() - enemy->Health();
    return done;
}

// Beside a gun of the same rarity. What only holds enemies up is worth nothing here.
void TellSuperItems() {
    constexpr float seconds = 20;
    const auto& table = CConfigGameValues::items();
    std::puts("seconds of his own fire that a super item is worth: each time, and in a whole run");
    for (const CConfigItemBase* item : CResources::GetItems()) {
        const auto* super = dynamic_cast<const CConfigItemSuper*>(item);
        if (!super)
            continue;
        const ERarity rarity = table.GetRarityItem(item->itemId);
        const EItemId gun = rarity == ERarity::Rare   ? EItemId::Weapon_P90
                            : rarity == ERarity::Epic ? EItemId::Weapon_TechtronLaserM50
                                                      : EItemId::Weapon_Rifle3000;
        const float plain = DamageToMany(gun, EItemId::None, seconds);
        const float more = (DamageToMany(gun, item->itemId, seconds) / plain - 1) * seconds;
        std::printf("%-28s %-10s %5.1f %5.0f\n", EnumName(item->itemId).c_str(), EnumName(rarity).c_str(), more,
                    more * (1 + super->rechargeSpeed)); // the first charge stands ready
        std::fflush(stdout);
    }
}

// Less by more than a bullet that comes late.
bool IsWeaker(const SWorth& one, const SWorth& than) {
    constexpr float share = 0.05f, moment = 0.3f;
    return one.damage < than.damage * (1 - share) || one.seconds > than.seconds * (1 + share) + moment;
}

// One gun, and what all that a run can teach makes of it.
class AbilityTable {
public:
    explicit AbilityTable(EItemId weapon) : weapon(weapon), plain(Try(weapon, {})) {}
    void TellEach();
    void TellPairs();
    void TellWeaker() const;

private:
    void Compare(const Gifts& more, const SWorth& now, const Gifts& less, const SWorth& before);

    const EItemId weapon;
    const SWorth plain;
    std::vector<EAbilityId> fighting; // the others have nothing to do with shots
    std::map<EAbilityId, SWorth> alone;
    std::vector<std::string> weaker;
};

void AbilityTable::TellEach() {
    std::printf("%-28s %6.0f %6.1f  damage a second, seconds for a room; each gift alone and twice\n",
                EnumName(weapon).c_str(), plain.damage, plain.seconds);
    for (EAbilityId gift : CResources::GetAllAbilities()) {
        const CConfigAbility& config = *CResources::GetAbilityConfig(gift);
        if (config.isMinionAbility)
            continue;
        const SWorth once = alone[gift] = Try(weapon, {gift});
        Compare({gift}, once, {}, plain);
        const bool isFighting = once.damage != plain.damage || std::abs(once.seconds - plain.seconds) > 0.1f;
        if (!isFighting && gift != EAbilityId::BouncyWallAmmo) // which needs bullets that miss
            continue;
        fighting.push_back(gift);
        std::printf("%2zu %-25s %6.0f %6.1f", fighting.size(), EnumName(gift).c_str(), once.damage, once.seconds);
        if (config.dropSource != EAbilityDropSource::Nothing && config.maxDropsCount > 1) {
            const SWorth twice = Try(weapon, {gift, gift});
            std::printf("  %6.0f %6.1f", twice.damage, twice.seconds);
            Compare({gift, gift}, twice, {gift}, once);
        }
        std::puts("");
        std::fflush(stdout);
    }
}

void AbilityTable::TellPairs() {
    std::puts("\nTwo together: damage a second above the corner, seconds for a room below it");
    const size_t count = fighting.size();
    std::vector<SWorth> pairs(count * count);
    for (size_t i = 0; i < count; i++)
        for (size_t k = 0; k < i; k++) {
            const EAbilityId one = fighting[i], other = fighting[k];
            const SWorth both = pairs[i * count + k] = pairs[k * count + i] = Try(weapon, {one, other});
            Compare({one, other}, both, {one}, alone[one]);
            Compare({one, other}, both, {other}, alone[other]);
        }
    for (size_t i = 0; i < count; i++) {
        std::printf("%2zu", i + 1);
        for (size_t k = 0; k < count; k++) {
            const SWorth& both = pairs[i * count + k];
            if (k == i)
                std::printf("  %3zu", i + 1);
            else
                std::printf(" %4.0f", k > i ? both.damage : both.seconds);
        }
        std::puts("");
    }
}

void AbilityTable::Compare(const Gifts& more, const SWorth& now, const Gifts& less, const SWorth& before) {
    if (!IsWeaker(now, before))
        return;
    const SWorth after = TryOften(weapon, more), first = TryOften(weapon, less); // bad luck, perhaps
    if (!IsWeaker(after, first))
        return;
    std::string names;
    for (EAbilityId gift : more)
        names += (names.empty() ? "" : " and ") + EnumName(gift);
    weaker.push_back(Format("{0}: {1:0} {2:0.0} in place of {3:0} {4:0.0}", names, after.damage, after.seconds,
                            first.damage, first.seconds));
}

void AbilityTable::TellWeaker() const {
    std::printf("\n%zu of all these make him weaker\n", weaker.size());
    for (const std::string& name : weaker)
        std::puts(name.c_str());
}
} // namespace

int main(int count, char** words) {
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Log::ShowErrorsOnly();
    CResources::ForceInit();
    if (count > 1 && std::string_view(words[1]) == "items") {
        TellSuperItems();
        return 0;
    }
    AbilityTable table(count > 1 ? static_cast<EItemId>(std::atoi(words[1])) : EItemId::Weapon_Mp5);
    table.TellEach();
    table.TellPairs();
    table.TellWeaker();
}
