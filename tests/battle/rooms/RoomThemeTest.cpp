#include "battle/rooms/CRoomThemeByRound.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include <gtest/gtest.h>

// Themes of all rounds of an event, in a chapter with five.
static std::string Themes(EArenaEvent event) {
    const auto& mode = *(*CConfigGameValues::chapters()[EChapterId::Chapter3])[event];
    std::string themes;
    for (int round = 1; round <= mode.roomsCount; round++)
        themes += static_cast<char>('1' + CRoomThemeByRound::ThemeInEvent(round, 5, mode));
    return themes;
}

TEST(RoomTheme, EventsShowAllThemesAndChangeThemAfterEachBoss) {
    EXPECT_EQ(Themes(EArenaEvent::ShortJourney), "111222333444555");
    EXPECT_EQ(Themes(EArenaEvent::SuddenDeath), "11111222223333444555"); // bosses in rounds 10 and 20
}
