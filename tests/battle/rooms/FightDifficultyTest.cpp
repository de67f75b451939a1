/*
 * Checks how the cost of a fight is worked out from its enemies' damage rates and its length, and
 * in which round a chapter shows its last new enemy. The first two tests build their fights by
 * hand and bring their own rates. The last one walks through the real enemy configs and demands a
 * damage table for each ordinary enemy, because without a rate Cost returns nothing.
 */
#include "battle/rooms/builder/FightDifficulty.h"
#include "battle/rooms/builder/CEnemyDamageRate.h"
#include "battle/rooms/builder/CRoomFight.h"
#include "data/CResources.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"
#include "data/records/CConfigAi.h"
#include "platform/content/Content.h"
#include <gtest/gtest.h>

TEST(FightDifficulty, CostGrowsWithTheLengthOfTheFight) {
    const FightDifficulty::DamageRates damageRates{{EAiId::ZombieNormal, 0.02f}, {EAiId::CutterPistol, 0.1f}};
    CRoomFight fight;
    fight.walkers.Add(EAiId::ZombieNormal, 5);
    fight.shooters.Add(EAiId::CutterPistol, 2);
    // 5 * 0.02 + 2 * 0.1 = 0.3, so the rates hold for a length of 8. A length of 12 gives 12 / 8 *
    // 0.3 = 0.45.
    EXPECT_FLOAT_EQ(*FightDifficulty::Cost(fight, 8, damageRates), 0.3f);
    EXPECT_FLOAT_EQ(*FightDifficulty::Cost(fight, 12, damageRates), 0.45f);
    fight.immobile.Add(EAiId::ZombiePlant, 1);
    EXPECT_FALSE(FightDifficulty::Cost(fight, 8, damageRates)); // its damage wasn't measured
    EXPECT_TRUE(FightDifficulty::CostsMuchMore(1, 0.1f));
    // Fifteen times as much isn't enough while the larger cost is only 0.15.
    EXPECT_FALSE(FightDifficulty::CostsMuchMore(0.15f, 0.01f)); // both are too small to matter
}

TEST(FightDifficulty, NewEnemiesCountFromTheirFirstFight) {
    CRoomFight early, late, event;
    early.rounds = {2, 3}, late.rounds = {21, 22}, event.rounds = {30, 31};
    event.arenaEvent = EArenaEvent::SuddenDeath;
    early.walkers.Add(EAiId::ZombieJumper, 3);
    for (CRoomFight* one : {&late, &event}) {
        one->walkers.Add(EAiId::ZombieJumper, 3); // not new
        one->walkers.Add(EAiId::ZombieNormal, 3); // known from an earlier chapter
    }
    event.shooters.Add(EAiId::CutterSniper, 1); // only in the arena
    // The fights are passed out of order: the jumper has to count from round 2, not from 21 where
    // it is listed first.
    EXPECT_EQ(FightDifficulty::LastNewEnemyRound({&late, &event, &early}, EChapterId::Chapter3), 2);
    late.shooters.Add(EAiId::CutterSniper, 1);
    EXPECT_EQ(FightDifficulty::LastNewEnemyRound({&late, &event, &early}, EChapterId::Chapter3), 21);
}

// Fights with an unmeasured enemy can't be compared.
TEST(FightDifficulty, EveryEnemyHasMeasuredDamage) {
    for (const auto& [id, path] : CResourcesCategory::Of(EResourcesCategory::Enemies).Db) {
        const CConfigAi& kind = *CResources::GetEnemyConfig(static_cast<EAiId>(id));
        if (!kind.isBoss && !kind.isAlies && kind.unlockChapter != EChapterId::Tutorial) {
            EXPECT_TRUE(Content::Load<CEnemyDamageRate>("tables/damage/" + EnumName(kind.id)))
                << "run build/release/bench/damage content/tables/damage.table " << EnumName(kind.id);
        }
    }
}
