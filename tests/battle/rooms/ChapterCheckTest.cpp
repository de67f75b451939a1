/*
 * Checks the messages with which ChapterCheck::FindProblems() describes gaps, repetitions and
 * uneven chances in a chapter's rooms. The tests take the complete set from Enough(), which causes
 * no message, change a few rooms, and compare the result with the expected text. They refer to
 * rooms by index, so the order in Enough() matters to them.
 */
#include "battle/rooms/builder/ChapterCheck.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/EAiId.h"
#include <gtest/gtest.h>

namespace {
using ChapterCheck::Room;

// Enough rooms for chapter 4, which has every type of room.
std::vector<Room> Enough() {
    // 31 has its five lowest bits set, so the rooms count for five kinds of event at once.
    const EArenaEvent all = static_cast<EArenaEvent>(31);
    // The indices used by the tests are: 0 start, 1 wanderer, 2 trap, 3 and 4 fight, 5 boss, 6
    // extra entrance, 7 extra.
    std::vector<Room> rooms;
    for (ERoomType type : {ERoomType::Start, ERoomType::WandererRoom, ERoomType::Trap})
        rooms.push_back({"quiet", type, all, false, {}});
    for (ERoomType type :
         {ERoomType::Fight, ERoomType::Fight, ERoomType::Boss, ERoomType::ExtraEntrance, ERoomType::Extra})
        rooms.push_back({"fought", type, all, true, {{{1, 60}, all}}});
    // The index serves as plan and as number of enemies, so no two of these rooms look like copies
    // or have the same fight.
    for (size_t i = 0; i < rooms.size(); i++) {
        rooms[i].plan = i;
        for (ChapterCheck::Fight& fight : rooms[i].fights)
            fight.crowd = {{EAiId::ZombieRat, i}};
    }
    return rooms;
}
} // namespace

TEST(ChapterCheck, ReportsMissingRooms) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter4];
    EXPECT_EQ(ChapterCheck::FindProblems(chapter, Enough()), std::vector<std::string>());
    // Shortens the rounds of one room. If room 3 ends with round 12, room 4 is the only fight left
    // in round 13; if the boss room ends with 39, round 40 has none.
    struct {
        size_t room;
        std::array<int, 2> rounds;
        std::string problem;
    } cases[] = {
        {3, {1, 12}, "Standard, round 13: 1 rooms of type Fight"}, // it would always be the same room
        {5, {1, 39}, "Standard, round 40: 0 rooms of type Boss"},
        {7, {7, 60}, "Standard, round 6: no enemies in fought"}, // an extra room is chosen for the next round
    };
    for (auto& one : cases) {
        std::vector<Room> rooms = Enough();
        rooms[one.room].fights[0].rounds = one.rounds;
        // Just the first message is compared, because one gap may affect several rounds.
        std::vector<std::string> problems = ChapterCheck::FindProblems(chapter, rooms);
        ASSERT_FALSE(problems.empty()) << one.problem;
        EXPECT_EQ(problems[0], one.problem);
    }
    std::vector<Room> rooms = Enough();
    rooms.erase(rooms.begin() + 2); // some seeds need a trap room
    EXPECT_FALSE(ChapterCheck::FindProblems(chapter, rooms).empty());
}

TEST(ChapterCheck, ReportsTheSameFightTwiceInARow) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter4];
    const std::map<EAiId, size_t> bats{{EAiId::ZombieBat, 4}}, moreBats{{EAiId::ZombieBat, 5}};
    // A room in round 11 and its copy in round 12 follow each other directly, so the second is
    // reported. Five bats instead of four are a different fight, and between rounds 9 and 11 there
    // is another one.
    struct {
        std::array<int, 2> first, second; // rounds in the room, and in its mirrored copy
        std::map<EAiId, size_t> crowd;
        std::string problem;
    } cases[] = {
        {{11, 12}, {11, 12}, bats, "Standard, round 12: the same enemies in mirror as before in room"},
        {{11, 11}, {12, 12}, bats, "Standard, round 12: the same enemies in mirror as before in room"},
        {{11, 12}, {11, 12}, moreBats, ""},
        {{9, 9}, {11, 11}, bats, ""}, // the boss comes between them
    };
    for (auto& one : cases) {
        std::vector<Room> rooms = Enough();
        const EArenaEvent standard = EArenaEvent::Standard;
        // The common plan 99 marks the two as copies of each other; the rooms from Enough() have 0
        // to 7.
        rooms.push_back({"room", ERoomType::Fight, standard, true, {{one.first, standard, bats}}, 99});
        rooms.push_back({"mirror", ERoomType::Fight, standard, true, {{one.second, standard, one.crowd}}, 99});
        std::vector<std::string> problems = ChapterCheck::FindProblems(chapter, rooms);
        EXPECT_EQ(problems.empty() ? "" : problems[0], one.problem) << one.first[0] << ' ' << one.second[0];
    }
}

TEST(ChapterCheck, ReportsTheSameEnemiesBehindABlueDoor) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter4];
    std::vector<Room> rooms = Enough();
    // Gives the extra room the enemies of the extra entrance, but only in round 16. Both rooms are
    // called "fought", so the message has that name twice.
    rooms[7].fights.push_back({{16, 16}, EArenaEvent::Standard, rooms[6].fights[0].crowd});
    const std::string problem = "Standard, round 16: the same enemies in fought as before its blue door in fought";
    EXPECT_EQ(ChapterCheck::FindProblems(chapter, rooms), std::vector{problem});
}

// The search for a boss room starts at a random index.
TEST(ChapterCheck, ReportsUnevenChances) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter4];
    const EArenaEvent standard = EArenaEvent::Standard;
    auto bossRoom = [&](std::string name) {
        return Room{std::move(name), ERoomType::Boss, standard, true, {{{50, 50}, standard}}};
    };
    // The search takes the next boss room from its start. With rat at index 4 and plant at 9, five
    // starts lead to each. With rat at 0, one start leads to it and nine to plant, hence 1 / 9 =
    // 0.1 and 9 / 1 = 9.0.
    struct {
        int index; // index of the other boss room among ten rooms
        std::vector<std::string> problems;
    } cases[] = {
        {4, {}},
        {0,
         {"Standard, round 50: rat is chosen first 0.1 times as often as the others",
          "Standard, round 50: plant is chosen first 9.0 times as often as the others"}},
    };
    for (auto& one : cases) {
        std::vector<Room> rooms = Enough();
        // Leaves round 50 to the two added rooms. It has to happen before the insertion, which
        // moves the boss room to another index.
        rooms[5].fights[0].rounds = {1, 49};
        rooms.insert(rooms.begin() + one.index, bossRoom("rat"));
        rooms.push_back(bossRoom("plant"));
        EXPECT_EQ(ChapterCheck::FindProblems(chapter, rooms), one.problems) << one.index;
    }
}

// Rooms can only be added at the end, where the last fight is then chosen more often.
TEST(ChapterCheck, LeavesSpaceForMoreRooms) {
    std::vector<Room> rooms = Enough();
    // Adds twelve fights and then five quiet rooms, which makes 8 + 17 = 25. Their new plans, 9 to
    // 25, keep them from counting as mirrored copies.
    for (size_t i = 0; i < 17; i++) {
        rooms.push_back(rooms[i < 12 ? 3 : 0]);
        rooms.back().plan = rooms.size();
    }
    EXPECT_EQ(ChapterCheck::FindProblems(*CConfigGameValues::chapters()[EChapterId::Chapter4], rooms),
              std::vector<std::string>());
}
