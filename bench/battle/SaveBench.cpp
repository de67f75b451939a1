/*
 * Times how long a long run takes to become encrypted JSON. The run is filled once before the
 * measurement, so the timed lambda only serialises and encrypts it, and DoNotOptimize keeps the
 * unused result from being dropped.
 */
#include "bench/Measure.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "platform/storage/Json.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"

// Limit: 0.028 ms to write and encrypt the save of a run with fifty rounds.
static void SaveOfLongRun(benchmark::State& state) {
    CResources::ForceInit();
    CInitialPlayerInfo loadout;
    loadout.chapter = EChapterId::Chapter1;
    loadout.weapons = {{30, EItemId::Weapon_Mp5, 1.4f}};
    loadout.health = loadout.damage = loadout.attackSpeed = loadout.moveSpeed = {1, 1};
    CPlayerInfo run(loadout, nullptr);
    for (int i = 0; i < 60; i++)
        run.AddAbility(i % 2 ? EAbilityId::DamageBoostMinor : EAbilityId::DodgeBoostMinor);
    // Multiples of 7919 give fifty different values, from 0 up to 49 * 7919 = 388031.
    for (int i = 0; i < 50; i++)
        run.AddDefeatedBoss(i * 7919);
    auto save = [&] {
        benchmark::DoNotOptimize(CSaveGameHandler::Encrypt(Json::Write(run), "a key of thirty-two letters, more"));
    };
    Measure(state, save, {.milliseconds = 0.028});
}
BENCHMARK(SaveOfLongRun)->Unit(benchmark::kMicrosecond);
