/*
 * Checks that a wish is matched against a list of known names, and that an unknown one sets a
 * fault and makes the app quit.
 */
#include "platform/scene/Wish.h"
#include "platform/scene/App.h"
#include "tests/TestWorld.h"

TEST(Wishes, AreOneOfTheKnownNamesOrEndTheProgram) {
    const std::vector<std::string> known{"ZombieJumper", "ZombieBat"};
    const struct {
        const char *wish, *found, *fault;
    } cases[] = {{"", "", ""},
                 {"ZombieBat", "ZombieBat", ""},
                 {"ZombiJumper", "", "There is no ZombiJumper; did you mean 'ZombieJumper'?"},
                 {"Organ", "", "There is no Organ, but ZombieJumper ZombieBat"}};
    for (auto [wish, found, fault] : cases) {
        TestWorld world;
        Wish::Make(wish);
        // A wish counts as a fault until Among has looked for it.
        EXPECT_EQ(Wish::Fault().empty(), *wish == 0) << "nobody has asked for it yet";
        EXPECT_EQ(Wish::Among(known), found);
        EXPECT_EQ(Wish::Fault(), fault);
        EXPECT_EQ(App::IsQuitting(), *fault != 0);
    }
    // Clears the last case's wish.
    Wish::Make("");
}
