// What gifts are worth. `build/release/bench/gifts` fights with each of them: alone, twice, and beside each other one;
// a number names another gun than the first. At the end it names the pairs that make a hunter weaker than one of them.
#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"
#include "tests/content/hero/CHeroYard.h"
#include <cstdio>
#include <map>
#include <thread>

namespace {
using Gifts = std::vector<EAbilityId>;
// One simulated frame. The loops advance the game and their own clock by this same step, so their
// results are in game time, however fast the machine is.
constexpr float frame = 1 / 60.0f;

// It goes into the yard's damage and into the toughness of the room's enemies alike, so a gun of
// 10 damage hits with 50 and meets enemies measured for 50.
constexpr float hunters = 40; // of the damage is his own

struct SWorth {
    float damage = 0;  // a second, to somebody who holds out
    float seconds = 0; // until a room of ten is empty
};

// Prepares a fresh fight: empty pools, a newly loaded scene and a fixed seed, then weapon and
// gifts. The yard belongs to that scene, so each measurement opens its own and doesn't keep it
// past the next call.
CHeroYard& Open(EItemId weapon, const Gifts& gifts, uint32_t luck) {
    CBaseGame::Instance()->Pool().Reset();
    Scenes::Load("hero");
    App::Step(frame);
    // With equal seeds, a difference between two fights comes from the gifts rather than from the
    // dice.
    Random::Seed(luck);
    auto* yard = Find::First<CHeroYard>();
    yard->weapon = weapon;
    yard->damage = hunters + CResources::GetWeaponConfig(weapon)->damage;
    yard->abilities = gifts;
    // The yard brings no enemies of its own; each measurement calls those that it needs.
    Json::Fill(*yard, R"({"foes": []})");
    // The yard opens during the steps. The short sleep lets real time pass between them.
    while (!yard->IsOpen()) {
        App::Step(frame);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    CPlayer& hero = yard->Hero();
    hero.SetHealth(hero.MaxHp() / 2, false, false); // rage tells
    return *yard;
}

CAgentEnemy& Call(CHeroYard& yard, Vec2 place, float health) {
    // The config is shared by all enemies of this kind, so the health has to be written before the
    // yard creates one. It stays changed until the next call.
    CResources::GetEnemyConfig(EAiId::ZombieNormal)->health = health;
    return yard.Call(EAiId::ZombieNormal, {place.x, 0, place.y});
}

// Lets the hero shoot for 15 seconds at one enemy who is healed after each frame, and divides the
// summed losses by the time. Frames in which the enemy died add no damage, but their time counts.
float DamageASecond(EItemId weapon, const Gifts& gifts, uint32_t luck) {
    constexpr float seconds = 15, health = 50000;
    CHeroYard& yard = Open(weapon, gifts, luck);
    Ref<CAgentEnemy> foe;
    float done = 0;
    for (float time = 0; time < seconds; time += frame) {
        if (!foe || foe->IsDead()) // killed at once: that is the other column's business
            foe = &Call(yard, {0, 20}, health);
        App::Step(frame);
        if (!foe || foe->IsDead())
            continue;
        // The loss of this one frame, read before the healing: 50000 - 49880 adds 120.
        done += foe->MaxHp() - foe->Health();
        foe->SetHealth(foe->MaxHp(), false, false);
        // Back to the same spot, so that neither its walk nor a push by a shot changes the
        // distance.
        foe->GetTransform().SetPosition({0, 0, 20});
    }
    return done / seconds;
}

// Measures the time until the last of ten enemies is gone from the manager's list. A fight that
// isn't over after a minute counts as about 60 seconds.
float SecondsForARoom(EItemId weapon, const Gifts& gifts, uint32_t luck) {
    constexpr Vec2 places[] = {{-6, 18}, {5, 19},  {0, 22}, {-8, 25}, {3, 26},
                               {8, 28},  {-3, 30}, {6, 34}, {-9, 10}, {1, 4}};
    constexpr float patience = 60;
    CHeroYard& yard = Open(weapon, gifts, luck);
    const CConfigItemWeapon& gun = *CResources::GetWeaponConfig(weapon);
    float toughness = 0.7f; // in seconds of fire: each another one, for no gun fells them all with its last bullet
    for (Vec2 place : places) {
        // Health is seconds of fire times damage a second. With 10 damage and a shot each 0.2
        // seconds, the first enemy gets 0.7 * 50 / 0.2 = 175 and the tenth 2.05 * 50 / 0.2 =
        // 512.5.
        Call(yard, place, toughness * (hunters + gun.damage) / gun.attackSpeed);
        toughness += 0.15f;
    }
    float time = 0;
    for (; time < patience && !yard.EnemyManager->enemies.empty(); time += frame)
        App::Step(frame);
    return time;
}

// Two separate fights with the same seed, each in a newly opened yard.
SWorth Try(EItemId weapon, const Gifts& gifts, uint32_t luck = 1) {
    return {DamageASecond(weapon, gifts, luck), SecondsForARoom(weapon, gifts, luck)};
}

// Averages 24 fights. The seeds begin at 2, because 1 is the one that raised the suspicion.
SWorth TryOften(EItemId weapon, const Gifts& gifts) {
    constexpr uint32_t often = 24;
    SWorth mean;
    for (uint32_t luck = 2; luck < 2 + often; luck++) {
        const SWorth one = Try(weapon, gifts, luck);
        mean.damage += one.damage / often;
        mean.seconds += one.seconds / often;
    }
    return mean;
}

// Less by more than chance.
bool IsWeaker(const SWorth& one, const SWorth& than) {
    // One of the two values is enough. Against 1000 damage and 10 seconds, weaker means less than
    // 950 damage or more than 10.8 seconds; the fixed 0.3 keeps short fights from counting for a
    // few frames.
    constexpr float luck = 0.05f;
    return one.damage < than.damage * (1 - luck) || one.seconds > than.seconds * (1 + luck) + 0.3f;
}

// Far stricter than the margin for weakness: both fights had the same seed, so a gift without
// influence should hardly change them.
bool IsAlike(const SWorth& one, const SWorth& other) {
    return std::abs(one.damage - other.damage) < 1 && std::abs(one.seconds - other.seconds) < 0.1f;
}

// With an empty end, the next values continue the same row. The flush shows each result while the
// following fight is still running.
void Tell(const std::string& name, const SWorth& one, const char* end = "\n") {
    std::printf("%-36s %6.0f %6.1f%s", name.c_str(), one.damage, one.seconds, end);
    std::fflush(stdout);
}

// Measures the bare gun, then each gift once and twice, then pairs of those gifts that made a
// difference. Whatever turns out weaker is collected and printed at the end.
void Compare(EItemId weapon) {
    const SWorth plain = Try(weapon, {});
    std::puts("");
    Tell(EnumName(weapon), plain);
    std::map<EAbilityId, SWorth> alone;
    std::vector<EAbilityId> fighting; // the others have nothing to do with shots
    std::vector<std::string> weaker;
    for (EAbilityId gift : CResources::GetAllAbilities()) {
        const CConfigAbility& config = *CResources::GetAbilityConfig(gift);
        if (config.isMinionAbility)
            continue;
        const SWorth once = alone[gift] = Try(weapon, {gift});
        Tell(EnumName(gift), once, "");
        if (IsWeaker(once, plain))
            weaker.push_back(EnumName(gift));
        // A second copy is tried just for gifts that can drop more than once, and is compared with
        // one copy, not with the bare gun.
        if (config.dropSource != EAbilityDropSource::Nothing && config.maxDropsCount > 1) {
            const SWorth twice = Try(weapon, {gift, gift});
            Tell(" twice", twice, "");
            if (IsWeaker(twice, once))
                weaker.push_back(EnumName(gift) + " twice");
        }
        std::puts("");
        // The number of pairs grows with the square of this list, so gifts without effect stay
        // out. Bouncing off walls is kept even if it changes nothing alone.
        if (!IsAlike(once, plain) || gift == EAbilityId::BouncyWallAmmo)
            fighting.push_back(gift);
    }
    // With k below i, each pair is fought once and no gift is paired with itself; 30 gifts make
    // 435 pairs.
    for (size_t i = 0; i < fighting.size(); i++)
        for (size_t k = 0; k < i; k++) {
            // One fight with the common seed sorts out the harmless pairs. Just the suspects go
            // through the 72 further tries below, whose means replace these values in the report.
            SWorth both = Try(weapon, {fighting[i], fighting[k]}), one = alone[fighting[i]], other = alone[fighting[k]];
            if (!IsWeaker(both, one) && !IsWeaker(both, other))
                continue;
            both = TryOften(weapon, {fighting[i], fighting[k]}); // bad luck, perhaps
            one = TryOften(weapon, {fighting[i]});
            other = TryOften(weapon, {fighting[k]});
            if (IsWeaker(both, one) || IsWeaker(both, other))
                weaker.push_back(Format("{0} ({1:0} {2:0.0}) with {3} ({4:0} {5:0.0}): {6:0} {7:0.0}", fighting[i],
                                        one.damage, one.seconds, fighting[k], other.damage, other.seconds, both.damage,
                                        both.seconds));
        }
    std::printf("%zu of all these make him weaker\n", weaker.size());
    for (const std::string& name : weaker)
        std::puts(name.c_str());
}
} // namespace

int main(int count, char** words) {
    // Has to come before the resources are loaded from that folder.
    Files::SetPackageFolder(Files::PackageFolder() + "/..");
    Log::ShowFaultsOnly();
    CResources::ForceInit();
    // The argument is the numeric value of the item's id, not its name.
    Compare(count > 1 ? static_cast<EItemId>(std::atoi(words[1])) : EItemId::Weapon_Mp5);
}
