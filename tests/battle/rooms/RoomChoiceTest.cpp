/*
 * Tests the choice of the next room from a list of states, and the memory of beaten bosses. Find
 * goes up from a starting index and then down, and skips rooms of another type or event as well as
 * completed and unsuitable ones. Boss sets are remembered as hashes, one for each stage of the
 * fight.
 */
#include "battle/rooms/RoomChoice.h"
#include "data/ids/EAiId.h"
#include <gtest/gtest.h>

using RoomChoice::RoomState;

TEST(RoomChoice, SearchesUpwardsThenDownwardsForAnUnusedRoom) {
    auto fight = [](bool isCompleted = false, EArenaEvent event = EArenaEvent::Standard, bool suits = true) {
        return RoomState{ERoomType::Fight, event, isCompleted, false, suits, false};
    };
    std::vector<RoomState> rooms{fight(),
                                 {ERoomType::WandererRoom, EArenaEvent::Standard, false, false, true, false},
                                 fight(true),
                                 fight(),
                                 fight(false, EArenaEvent::Training),
                                 fight(false, EArenaEvent::Standard, false)};
    struct Case {
        int start;
        ERoomType type;
        EArenaEvent event;
        int found;
    };
    // From 2, which is completed, the search takes 3 and not the equally free 0 below. From 4
    // nothing above fits, as 5 doesn't suit, so it turns round and takes 3.
    const Case cases[] = {
        {2, ERoomType::Fight, EArenaEvent::Standard, 3}, {4, ERoomType::Fight, EArenaEvent::Standard, 3},
        {1, ERoomType::Fight, EArenaEvent::Training, 4}, {5, ERoomType::WandererRoom, EArenaEvent::Standard, 1},
        {0, ERoomType::Trap, EArenaEvent::Standard, -1},
    };
    for (const Case& one : cases)
        EXPECT_EQ(RoomChoice::Find(rooms, one.type, one.event, one.start), one.found) << one.start;
    rooms[0].isCompleted = rooms[3].isCompleted = true;
    // Of the fights, 2 was completed already, 4 belongs to the training and 5 doesn't suit, so
    // nothing is left.
    EXPECT_EQ(RoomChoice::Find(rooms, ERoomType::Fight, EArenaEvent::Standard, 0), -1);
}

TEST(RoomChoice, BossSetsAreNewUntilEachPrefixIsBeaten) {
    const std::vector<EAiId> pair{EAiId::ZombieNormal, EAiId::ZombieRat};
    std::vector<int32_t> defeated;
    EXPECT_TRUE(RoomChoice::IsNew(pair, defeated));
    defeated.push_back(RoomChoice::BossesHash(pair));
    EXPECT_TRUE(RoomChoice::IsNew(pair, defeated));
    // The prefix keeps the length of the set and has None in place of the boss that is still
    // missing.
    std::vector<EAiId> begun{pair[0], EAiId::None};
    defeated.push_back(RoomChoice::BossesHash(begun));
    EXPECT_FALSE(RoomChoice::IsNew(pair, defeated));
}
