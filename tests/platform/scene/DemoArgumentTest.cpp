#include "platform/scene/DemoArgument.h"
#include "platform/scene/App.h"
#include "tests/TestWorld.h"

TEST(DemoArgument, AnUnknownNameEndsTheProgram) {
    const std::vector<std::string> known{"ZombieJumper", "ZombieBat"};
    const struct {
        const char *wish, *found, *fault;
    } cases[] = {{"", "", ""},
                 {"ZombieBat", "ZombieBat", ""},
                 {"ZombiJumper", "", "There is no ZombiJumper; did you mean 'ZombieJumper'?"},
                 {"Organ", "", "There is no Organ, but ZombieJumper ZombieBat"}};
    for (auto [wish, found, fault] : cases) {
        TestWorld world;
        DemoArgument::Set(wish);
        EXPECT_EQ(DemoArgument::Fault().empty(), *wish == 0) << "before ChooseFrom";
        EXPECT_EQ(DemoArgument::ChooseFrom(known), found);
        EXPECT_EQ(DemoArgument::Fault(), fault);
        EXPECT_EQ(App::IsQuitting(), *fault != 0);
    }
    DemoArgument::Set("");
}
