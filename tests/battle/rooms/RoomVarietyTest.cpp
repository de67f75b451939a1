/*
 * Feeds RoomVariety with made-up rooms for a real chapter and reads the repetitions it complains
 * about. Varied gives each room its own layout and its own enemies, which must yield no problem.
 * Each case then lets the fights share layouts or enemies and expects a certain complaint first.
 */
#include "battle/rooms/builder/RoomVariety.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/EAiId.h"
#include <gtest/gtest.h>

namespace {
using ChapterCheck::Room;

// More rooms of each type than a run of chapter 4 needs, all with other layouts and enemies.
std::vector<Room> Varied() {
    std::vector<Room> rooms;
    auto add = [&](ERoomType type, const std::string& name, size_t count) {
        for (size_t i = 0; i < count; i++) {
            // The number of rooms so far serves as layout, and one more than that as enemy id, so
            // neither occurs twice.
            const std::map<EAiId, size_t> enemies{{static_cast<EAiId>(rooms.size() + 1), 1}};
            rooms.push_back({name + std::to_string(i),
                             type,
                             EArenaEvent::Standard,
                             true,
                             {{{1, 60}, EArenaEvent::Standard, enemies}},
                             rooms.size()});
        }
    };
    add(ERoomType::Start, "start", 1);
    for (ERoomType type : {ERoomType::WandererRoom, ERoomType::Trap, ERoomType::ExtraEntrance, ERoomType::Extra})
        add(type, "quiet", 6);
    add(ERoomType::Boss, "boss", 5);
    // The fights come last because the test finds them by counting 40 back from the end.
    add(ERoomType::Fight, "fight", 40);
    return rooms;
}
} // namespace

TEST(RoomVariety, ReportsWhatARunRepeats) {
    const auto& chapter = *CConfigGameValues::chapters()[EChapterId::Chapter4];
    EXPECT_EQ(RoomVariety::FindProblems(chapter, Varied()), std::vector<std::string>());
    struct {
        size_t layouts, crowds; // how many the fights have
        std::string problem;
    } cases[] = {
        {8, 40, "the layout of fight0 appears more than 2 times"},
        {20, 40, "the layout of fight0 appears again within 8 rooms"},
        {40, 4, "the same kinds of enemies come twice in a row"},
    };
    for (auto& one : cases) {
        std::vector<Room> rooms = Varied();
        const size_t first = rooms.size() - 40;
        for (size_t i = 0; i < 40; i++) {
            // A room's plan equals its index. With 8 layouts the fights 0, 8, 16, 24 and 32 all
            // get the plan of fight 0.
            rooms[first + i].plan = first + i % one.layouts;
            // Copies from the first fights, which keep their own crowd because i % crowds is i
            // there.
            rooms[first + i].fights[0].crowd = rooms[first + i % one.crowds].fights[0].crowd;
        }
        const std::vector<std::string> problems = RoomVariety::FindProblems(chapter, rooms);
        ASSERT_FALSE(problems.empty()) << one.problem;
        // Only the beginning is compared, as the message may go on with details.
        EXPECT_EQ(problems[0].substr(0, one.problem.size()), one.problem);
    }
}
