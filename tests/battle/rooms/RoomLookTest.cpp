#include "battle/rooms/CRoomLookByRound.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include <gtest/gtest.h>

// Looks of all rounds of an event, in a chapter with five.
static std::string Looks(EArenaEvent event) {
    const auto& mode = *(*CConfigGameValues::chapters()[EChapterId::Chapter3])[event];
    std::string looks;
    for (int round = 1; round <= mode.roomsCount; round++)
        looks += static_cast<char>('1' + CRoomLookByRound::LookInEvent(round, 5, mode));
    return looks;
}

TEST(RoomLook, EventsShowAllLooksAndChangeThemAfterEachBoss) {
    EXPECT_EQ(Looks(EArenaEvent::ShortJourney), "111222333444555");
    EXPECT_EQ(Looks(EArenaEvent::SuddenDeath), "11111222223333444555"); // bosses in rounds 10 and 20
}
