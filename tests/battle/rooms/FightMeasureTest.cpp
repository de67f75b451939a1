/*
 * Tests the price of a fight, which grows with the number of enemies, the harm of each kind and
 * the length, and the round in which the last unfamiliar kind turns up. Hand-made fights and harms
 * keep the expected numbers independent of the game's data. Only the last test reads that data, to
 * make sure that the kinds met in ordinary fights have their harm on record.
 */
#include "battle/rooms/kit/FightMeasure.h"
#include "battle/rooms/kit/CKindHarm.h"
#include "battle/rooms/kit/CRoomFight.h"
#include "data/CResources.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/content/Content.h"
#include <gtest/gtest.h>

TEST(FightMeasure, EachDoesHisHarmForAsLongAsTheFightLasts) {
    const FightMeasure::Harms harms{{EAiId::ZombieNormal, 0.02f}, {EAiId::CutterPistol, 0.1f}};
    CRoomFight fight;
    fight.feet.Add(EAiId::ZombieNormal, 5);
    fight.guns.Add(EAiId::CutterPistol, 2);
    EXPECT_FLOAT_EQ(*FightMeasure::Cost(fight, 8, harms), 0.3f);
    EXPECT_FLOAT_EQ(*FightMeasure::Cost(fight, 12, harms), 0.45f);
    // One kind without a harm makes the whole cost empty, rather than being counted as zero.
    fight.roots.Add(EAiId::ZombiePlant, 1);
    EXPECT_FALSE(FightMeasure::Cost(fight, 8, harms)); // nobody knows what he does
    EXPECT_TRUE(FightMeasure::IsDearer(1, 0.1f));
    EXPECT_FALSE(FightMeasure::IsDearer(0.15f, 0.01f)); // both are scratches
}

TEST(FightMeasure, ANewcomerCountsFromHisFirstFight) {
    CRoomFight early, late, event;
    early.rounds = {2, 3}, late.rounds = {21, 22}, event.rounds = {30, 31};
    event.arenaEvent = EArenaEvent::SuddenDeath;
    early.feet.Add(EAiId::ZombieJumper, 3);
    for (CRoomFight* one : {&late, &event}) {
        one->feet.Add(EAiId::ZombieJumper, 3); // met before
        one->feet.Add(EAiId::ZombieNormal, 3); // an old acquaintance
    }
    event.guns.Add(EAiId::CutterSniper, 1); // in the arena only
    EXPECT_EQ(FightMeasure::LastNewcomer({&late, &event, &early}, EChapterId::Chapter3), 2);
    // The same sniper now stands in an ordinary fight too, so the answer moves to the first round
    // of that fight, 21.
    late.guns.Add(EAiId::CutterSniper, 1);
    EXPECT_EQ(FightMeasure::LastNewcomer({&late, &event, &early}, EChapterId::Chapter3), 21);
}

// Fights with somebody else are compared with nothing; `bench/harm` writes what he lacks.
TEST(FightMeasure, KnowsEveryKind) {
    for (const auto& [id, path] : CResourcesCategory::Of(EResourcesCategory::Enemies).Db) {
        const CConfigAi& kind = *CResources::GetEnemyConfig(static_cast<EAiId>(id));
        // Bosses, allies and the kinds of the tutorial may do without a table.
        if (!kind.isBoss && !kind.isAlies && kind.unlockChapter != EChapterId::Tutorial) {
            EXPECT_TRUE(Content::Load<CKindHarm>("tables/harm/" + EnumName(kind.id))) << EnumName(kind.id);
        }
    }
}
