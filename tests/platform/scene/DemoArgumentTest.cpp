/*
 * Runs a demo argument through the choice of a known name: an exact match is returned, a near miss
 * gets a suggestion, and anything else gets the list of names.
 */
#include "platform/scene/DemoArgument.h"
#include "platform/scene/App.h"
#include "tests/TestWorld.h"

TEST(DemoArgument, AnUnknownNameEndsTheProgram) {
    const std::vector<std::string> known{"ZombieJumper", "ZombieBat"};
    const struct {
        const char *argument, *found, *error;
    } cases[] = {{"", "", ""},
                 {"ZombieBat", "ZombieBat", ""},
                 {"ZombiJumper", "", "There is no ZombiJumper; did you mean 'ZombieJumper'?"},
                 {"Organ", "", "There is no Organ; the names are ZombieJumper ZombieBat"}};
    for (auto [argument, found, error] : cases) {
        TestWorld world;
        DemoArgument::Set(argument);
        // Until a choice is made, any argument counts as unknown, so one that nobody looks up is
        // reported too.
        EXPECT_EQ(DemoArgument::Error().empty(), *argument == 0) << "before ChooseFrom";
        EXPECT_EQ(DemoArgument::ChooseFrom(known), found);
        EXPECT_EQ(DemoArgument::Error(), error);
        EXPECT_EQ(App::IsQuitting(), *error != 0);
    }
    DemoArgument::Set("");
}
