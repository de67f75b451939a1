/*
 * Runs RoomWalk through a real chapter with a minimal set of rooms and reads the faults it names.
 * Enough returns a set without faults, and each case shortens the rounds of one fight so that a
 * certain round lacks something. The cases pick rooms by index, so the order in Enough matters.
 */
#include "battle/rooms/kit/RoomWalk.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include <gtest/gtest.h>

namespace {
using RoomWalk::Room;

// Enough for chapter 4, which has every kind of room.
std::vector<Room> Enough() {
    const EArenaEvent all = static_cast<EArenaEvent>(31);
    std::vector<Room> rooms;
    for (ERoomType type : {ERoomType::Start, ERoomType::WandererRoom, ERoomType::Trap})
        rooms.push_back({"quiet", type, all, false, {}});
    // Two fights are needed, since a single one is reported. They get the indices 3 and 4, the
    // boss 5 and the extra room 7.
    for (ERoomType type :
         {ERoomType::Fight, ERoomType::Fight, ERoomType::Boss, ERoomType::ExtraEntrance, ERoomType::Extra})
        rooms.push_back({"fought", type, all, true, {{{1, 60}, all}}});
    return rooms;
}
} // namespace

TEST(RoomWalk, NamesWhatIsMissing) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter4];
    EXPECT_EQ(RoomWalk::Faults(chapter, Enough()), std::vector<std::string>());
    struct {
        size_t room;
        std::array<int, 2> rounds;
        std::string fault;
    } cases[] = {
        {3, {1, 12}, "Standard, round 13: 1 rooms of type Fight"}, // always the same one
        {5, {1, 39}, "Standard, round 40: 0 rooms of type Boss"},
        {7, {7, 60}, "Standard, round 6: nobody to fight in fought"}, // an extra room, chosen for the round after it
    };
    for (auto& one : cases) {
        std::vector<Room> rooms = Enough();
        rooms[one.room].fights[0].rounds = one.rounds;
        std::vector<std::string> faults = RoomWalk::Faults(chapter, rooms);
        ASSERT_FALSE(faults.empty()) << one.fault;
        EXPECT_EQ(faults[0], one.fault);
    }
    std::vector<Room> rooms = Enough();
    // Index 2 is the only trap. Its round depends on the seed, so the test asks for some fault and
    // not for its text.
    rooms.erase(rooms.begin() + 2); // whichever round the seed makes a trap
    EXPECT_FALSE(RoomWalk::Faults(chapter, rooms).empty());
}
