// Measures what abilities are worth. `build/release/bench/abilities` fights with each ability: once, twice, and
// combined with each other one; a number selects another weapon than the first. At the end it lists the pairs that are
// weaker than one of their abilities alone. `abilities items` does the same for super items.
#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "bench/Workers.h"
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
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"
#include "tests/content/hero/CHeroTestBattle.h"
#include <cstdio>
#include <map>

using Workers::frame, Workers::Step;

namespace {
using AbilityList = std::vector<EAbilityId>;
constexpr float heroDamage = 40; // the hero's own part of the damage, without the weapon

// More damage is better, but fewer seconds are; IsWeaker takes both into account.
struct SValue {
    float damage = 0;  // damage per second to an enemy that doesn't die
    float seconds = 0; // until a room with ten enemies is empty
};

// Loads the battle scene anew, fills in its settings and steps until it is open. The returned
// battle belongs to that scene, so the next call of Open replaces it.
CHeroTestBattle& Open(EItemId weapon, const AbilityList& abilities, uint32_t seed, EItemId superItem = EItemId::None) {
    CBaseGame::Instance()->Pool().Reset();
    Scenes::Load("hero");
    Step();
    // Seeded only now, so random numbers drawn while the scene was loading don't shift those of
    // the fight.
    Random::Seed(seed);
    auto* battle = Find::First<CHeroTestBattle>();
    battle->weapon = weapon;
    battle->damage = heroDamage + CResources::GetWeaponConfig(weapon)->damage;
    battle->abilities = abilities;
    battle->superItem = superItem;
    // Empties the battle's own list of enemies; the measurements spawn theirs with Spawn.
    Json::Fill(*battle, R"({"enemies": []})");
    while (!battle->IsOpen())
        Step();
    CPlayer& hero = battle->Hero();
    hero.SetHealth(hero.MaxHp() / 2, false, false); // so that rage abilities have an effect
    return *battle;
}

// The health is written to the config of the enemy type, not to the enemy, so this must precede
// the spawning. The value stays there until the next call. The y of `position` becomes the z in
// the room.
CAgentEnemy& Spawn(CHeroTestBattle& battle, Vec2 position, float health) {
    CResources::GetEnemyConfig(EAiId::ZombieNormal)->health = health;
    return battle.Spawn(EAiId::ZombieNormal, {position.x, 0, position.y});
}

// Adds up the health that one enemy loses in each frame, then heals it and puts it back, so that
// distance and remaining health stay the same for the whole fight. 30000 in 15 seconds give 2000.
float DamageASecond(EItemId weapon, const AbilityList& abilities, uint32_t seed) {
    constexpr float seconds = 15, health = 50000;
    CHeroTestBattle& battle = Open(weapon, abilities, seed);
    Ref<CAgentEnemy> enemy;
    float done = 0;
    for (float time = 0; time < seconds; time += frame) {
        if (!enemy || enemy->IsDead()) // instant kills are measured by the other column
            enemy = &Spawn(battle, {0, 20}, health);
        Step();
        // An enemy that died in this step adds nothing, and the next turn replaces it.
        if (!enemy || enemy->IsDead())
            continue;
        done += enemy->MaxHp() - enemy->Health();
        enemy->SetHealth(enemy->MaxHp(), false, false);
        enemy->GetTransform().SetPosition({0, 0, 20});
    }
    return done / seconds;
}

// Returns the time until no enemy is left, or about 60 seconds if some are still alive by then.
float SecondsForARoom(EItemId weapon, const AbilityList& abilities, uint32_t seed) {
    constexpr Vec2 positions[] = {{-6, 18}, {5, 19},    {0, 22}, {-8, 25}, {3, 26},
                                  {8, 28},  {0.5f, 30}, {6, 34}, {-9, 10}, {1, 4}};
    constexpr float patience = 60;
    CHeroTestBattle& battle = Open(weapon, abilities, seed);
    const CConfigItemWeapon& gun = *CResources::GetWeaponConfig(weapon);
    // Health in seconds of fire. It differs between the enemies, or a single last bullet could change the result.
    float toughness = 0.7f;
    for (Vec2 position : positions) {
        // attackSpeed counts as the seconds between shots. With a gun damage of 20 and an
        // attackSpeed of 0.5, the hero deals 120 per second, so the first enemy gets 0.7 * 120 =
        // 84 health and the tenth 2.05 * 120 = 246.
        Spawn(battle, position, toughness * (heroDamage + gun.damage) / gun.attackSpeed);
        toughness += 0.15f;
    }
    float time = 0;
    for (; time < patience && !battle.EnemyManager->enemies.empty(); time += frame)
        Step();
    return time;
}

SValue Measure(EItemId weapon, const AbilityList& abilities, uint32_t seed = 1) {
    // Each of the two values comes from a battle of its own, opened with the same seed.
    return {DamageASecond(weapon, abilities, seed), SecondsForARoom(weapon, abilities, seed)};
}

SValue MeasureAverage(EItemId weapon, const AbilityList& abilities) {
    constexpr uint32_t often = 24;
    SValue mean;
    // Seeds 2 to 25: the default seed 1, whose result led to the repetition, is left out, so that
    // its luck doesn't count again.
    for (uint32_t seed = 2; seed < 2 + often; seed++) {
        const SValue one = Measure(weapon, abilities, seed);
        mean.damage += one.damage / often;
        mean.seconds += one.seconds / often;
    }
    return mean;
}

// Damage to a crowd at close range.
float DamageToMany(EItemId weapon, EItemId superItem, float seconds) {
    CHeroTestBattle& battle = Open(weapon, {}, 1, superItem);
    std::vector<Ref<CAgentEnemy>> enemies;
    // The damage is read once at the end as missing health, without healing in between, so these
    // enemies need far more health than a fight takes from them.
    for (Vec2 position : {Vec2{0, 14}, {3, 15}, {-4, 17}, {2, 19}, {-2, 22}, {5, 24}})
        enemies.emplace_back(&Spawn(battle, position, 1e6f));
    for (float time = 0; time < 0.6f; time += frame) // after his entrance
        Step();
    // The key is also pressed in the comparison run without a super item, so both runs get the
    // same input.
    SimulatedInput::Press(Key::R);
    Step();
    battle.Hero().Teleport(battle.Hero().Position() - Vec3{2.5f, 0, 0}, Quat()); // the turret starts when he moves away
    for (float time = 0; time < seconds; time += frame)
        Step();
    float done = 0;
    for (const Ref<CAgentEnemy>& enemy : enemies)
        done += enemy->MaxHp() - enemy->Health();
    return done;
}

// Compares each super item with a weapon of the same rarity. Effects that only delay enemies don't count.
void PrintSuperItems() {
    constexpr float seconds = 20;
    const auto& table = CConfigGameValues::items();
    std::puts("value of each super item in seconds of the hero's own fire: per use, and per run");
    for (const CConfigItemBase* item : CResources::GetItems()) {
        // The list holds items of other kinds as well; the cast picks out the super items.
        const auto* super = dynamic_cast<const CConfigItemSuper*>(item);
        if (!super)
            continue;
        const ERarity rarity = table.GetRarityItem(item->itemId);
        // Every rarity other than Rare and Epic is compared using the third weapon.
        const EItemId gun = rarity == ERarity::Rare   ? EItemId::Weapon_P90
                            : rarity == ERarity::Epic ? EItemId::Weapon_TechtronLaserM50
                                                      : EItemId::Weapon_Rifle3000;
        const float plain = DamageToMany(gun, EItemId::None, seconds);
        // The additional damage, expressed as time: 1.5 times the plain damage over 20 seconds is
        // worth 10 seconds of fire.
        const float more = (DamageToMany(gun, item->itemId, seconds) / plain - 1) * seconds;
        // A value of 10 per use with a rechargeSpeed of 2 gives 10 * (1 + 2) = 30 per run.
        std::printf("%-28s %-10s %5.1f %5.0f\n", EnumName(item->itemId).c_str(), EnumName(rarity).c_str(), more,
                    more * (1 + super->rechargeSpeed)); // the first charge is free
        std::fflush(stdout);
    }
}

// By more than the effect of one late bullet.
bool IsWeaker(const SValue& one, const SValue& than) {
    // One worse value is enough. Compared with 1000 damage and 10 seconds, less than 950 damage or
    // more than 10.8 seconds is weaker.
    constexpr float share = 0.05f, moment = 0.3f;
    return one.damage < than.damage * (1 - share) || one.seconds > than.seconds * (1 + share) + moment;
}

// One weapon, combined with all abilities of a run.
class AbilityTable {
public:
    // Measures the weapon without abilities as the base of all comparisons. PrintEach has to run
    // before PrintPairs, because it fills `fighting` and `alone`; PrintWeaker comes last, as both
    // add to `weaker`.
    explicit AbilityTable(EItemId weapon) : weapon(weapon), plain(Measure(weapon, {})) {}
    void PrintEach();
    void PrintPairs();
    void PrintWeaker() const;

private:
    void Compare(const AbilityList& more, const SValue& now, const AbilityList& less, const SValue& before);

    const EItemId weapon;
    const SValue plain;
    std::vector<EAbilityId> fighting; // the others don't affect shots
    std::map<EAbilityId, SValue> alone;
    std::vector<std::string> weaker;
};

void AbilityTable::PrintEach() {
    std::printf("%-28s %6.0f %6.1f  damage per second, seconds for a room; each ability alone and twice\n",
                EnumName(weapon).c_str(), plain.damage, plain.seconds);
    for (EAbilityId ability : CResources::GetAllAbilities()) {
        const CConfigAbility& config = *CResources::GetAbilityConfig(ability);
        if (config.isMinionAbility)
            continue;
        // Also kept in `alone`, so that PrintPairs needn't measure it again.
        const SValue once = alone[ability] = Measure(weapon, {ability});
        Compare({ability}, once, {}, plain);
        // The seed is that of `plain`, so damage is compared exactly, while times may differ by up
        // to 0.1 seconds.
        const bool isFighting = once.damage != plain.damage || std::abs(once.seconds - plain.seconds) > 0.1f;
        if (!isFighting && ability != EAbilityId::BouncyWallAmmo) // needs bullets that miss
            continue;
        fighting.push_back(ability);
        std::printf("%2zu %-25s %6.0f %6.1f", fighting.size(), EnumName(ability).c_str(), once.damage, once.seconds);
        // Measured twice only if a run can offer the ability more than once; the other lines end
        // after the first two values.
        if (config.dropSource != EAbilityDropSource::Nothing && config.maxDropsCount > 1) {
            const SValue twice = Measure(weapon, {ability, ability});
            std::printf("  %6.0f %6.1f", twice.damage, twice.seconds);
            Compare({ability, ability}, twice, {ability}, once);
        }
        std::puts("");
        std::fflush(stdout);
    }
}

void AbilityTable::PrintPairs() {
    std::puts("\nPairs: damage per second above the diagonal, seconds for a room below it");
    const size_t count = fighting.size();
    // A square table in one vector, with row * count + column as the index. Each pair is measured
    // once, for k < i, and stored in both places: 20 abilities need 190 measurements, not 400. The
    // diagonal stays unused.
    std::vector<SValue> pairs(count * count);
    for (size_t i = 0; i < count; i++)
        for (size_t k = 0; k < i; k++) {
            const EAbilityId one = fighting[i], other = fighting[k];
            const SValue both = pairs[i * count + k] = pairs[k * count + i] = Measure(weapon, {one, other});
            // A pair has to hold its own against each of its two abilities.
            Compare({one, other}, both, {one}, alone[one]);
            Compare({one, other}, both, {other}, alone[other]);
        }
    for (size_t i = 0; i < count; i++) {
        std::printf("%2zu", i + 1);
        for (size_t k = 0; k < count; k++) {
            const SValue& both = pairs[i * count + k];
            // The pair of abilities 2 and 5 shows its damage in row 2, column 5 and its seconds in
            // row 5, column 2. The diagonal repeats the number of the ability.
            if (k == i)
                std::printf("  %3zu", i + 1);
            else
                std::printf(" %4.0f", k > i ? both.damage : both.seconds);
        }
        std::puts("");
    }
}

// Notes `more` as weaker only if it loses to `less` in the single measurements and again on
// average. An empty `less` stands for the weapon alone.
void AbilityTable::Compare(const AbilityList& more, const SValue& now, const AbilityList& less, const SValue& before) {
    // This quick check comes first because the repetition takes 96 battles: two lists, 24 seeds,
    // two battles each.
    if (!IsWeaker(now, before))
        return;
    // Repeat the measurement, because it may have been bad luck.
    const SValue after = MeasureAverage(weapon, more), first = MeasureAverage(weapon, less);
    if (!IsWeaker(after, first))
        return;
    std::string names;
    for (EAbilityId ability : more)
        names += (names.empty() ? "" : " and ") + EnumName(ability);
    weaker.push_back(Format("{0}: {1:0} {2:0.0} in place of {3:0} {4:0.0}", names, after.damage, after.seconds,
                            first.damage, first.seconds));
}

void AbilityTable::PrintWeaker() const {
    std::printf("\n%zu combinations weaken the hero\n", weaker.size());
    for (const std::string& name : weaker)
        std::puts(name.c_str());
}
} // namespace

int main(int count, char** words) {
    const std::string_view what = count > 1 ? words[1] : "";
    // A single game, run this way for its separate process, in which the clock, the random seed
    // and the data folder are fixed.
    Workers::Run(1, [&](int) {
        if (what == "items") {
            PrintSuperItems();
            return "";
        }
        // Without a word, or with one that isn't a number, the weapon is Weapon_Mp5.
        AbilityTable table(static_cast<EItemId>(ParseInt(what).value_or(static_cast<int>(EItemId::Weapon_Mp5))));
        table.PrintEach();
        table.PrintPairs();
        table.PrintWeaker();
        return "";
    });
}
