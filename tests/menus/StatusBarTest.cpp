/*
 * Checks that the status bar's counters end at the right total after animated changes, server
 * updates and regeneration. Amounts are booked in `account` at once, while the shown number
 * follows as the world runs, so tests let time pass before reading it.
 */
#include "data/ids/ECurrencyType.h"
#include "tests/menus/MainMenuFixture.h"

namespace {
class StatusBarTest : public MainMenuFixture {
protected:
    // Opens the menu without signing in, so each test starts from the fixture's account, with 2000
    // silver and 20 of 25 energy.
    StatusBarTest() { Open(); }
    const std::string& Shown(std::string_view counter) {
        return TextOf(StatusBar(), "SafeArea/Row/" + std::string(counter) + "/Number");
    }
    CStatusBar& Bar() { return StatusBar(); }
};
constexpr auto noSource = ECurrencyModificationSource::None;
} // namespace

TEST_F(StatusBarTest, EndsAtTheAccountsTotalAndCallsEachCallbackOnce) {
    int calls[5] = {};
    // Takes `which` by value, as the parameter is gone when the callback runs.
    auto count = [&](int which) { return [&calls, which] { calls[which]++; }; };
    Bar().IncreaseSilver(500, true, noSource, nullptr, count(0));
    Bar().IncreaseSilver(70, true, noSource, nullptr, count(1)); // its coins arrive later
    Bar().IncreaseSilver(-300, false, noSource, nullptr, count(2));
    Bar().IncreaseSilver(70, false, noSource, nullptr, count(3));
    Bar().IncreaseSilver(-70, false, noSource, nullptr, count(4)); // cancels out the last one
    // 500 + 70 - 300 + 70 - 70 = 270 on top of 2000, booked before anything moves.
    EXPECT_EQ(account.Silver(), 2270);
    EXPECT_EQ(Shown("Silver"), "2 000");
    world.Run(6);
    EXPECT_EQ(Shown("Silver"), "2 270");
    EXPECT_THAT(calls, testing::Each(1));
}

TEST_F(StatusBarTest, TakesTheServersTotalDuringAnAnimation) {
    bool isOver = false;
    Bar().IncreaseGold(40, false, noSource, nullptr, [&] { isOver = true; });
    world.Run(0.3f);
    EXPECT_FALSE(isOver);
    account.SetGold(95);
    // Ends the running animation and calls its callback immediately. Nothing of the 40 may be
    // added to the 95 later.
    Bar().SetValue(ECurrencyType::Gold, 95);
    EXPECT_TRUE(isOver);
    world.Run(2);
    EXPECT_EQ(Shown("Gold"), "95");
}

TEST_F(StatusBarTest, ShowsRegeneratedEnergyUpToItsLimit) {
    EXPECT_EQ(Shown("Energy"), "20/25");
    account.lastEnergyTick = ServerNow();
    Bar().Refresh();
    EXPECT_EQ(TextOf(Bar(), "SafeArea/Row/Energy/Countdown"), "09:00");
    int crossed = 0;
    Bar().OnEnergyThreshold() += Bind(&Bar(), [&] { crossed++; });
    // Falls from 20 to 4, which reports the threshold once.
    Bar().IncreaseEnergy(-16, false);
    world.Run(2);
    EXPECT_EQ(crossed, 1);
    // One energy takes 540 seconds, so the next point is due within the two seconds below.
    account.lastEnergyTick = ServerNow() - 539;
    Bar().Refresh();
    world.Run(2);
    EXPECT_EQ(Shown("Energy"), "5/25");
    // Three full intervals give 5 + 3 = 8, and the remaining 60 seconds count towards the next
    // point.
    account.lastEnergyTick = ServerNow() - 3 * 540 - 60; // as after a pause
    Bar().Refresh();
    world.Run(1);
    EXPECT_EQ(Shown("Energy"), "8/25");
    EXPECT_NEAR(account.lastEnergyTick, ServerNow() - 60, 2);
    Bar().IncreaseEnergy(-3, false);
    world.Run(1);
    EXPECT_EQ(crossed, 2);
    // 5 + 20 reaches the limit of 25, where no countdown runs.
    Bar().IncreaseEnergy(20, false);
    world.Run(2);
    EXPECT_EQ(TextOf(Bar(), "SafeArea/Row/Energy/Countdown"), "");

    account.freeEnergyUntil = ServerNow() + 3;
    Bar().Refresh();
    EXPECT_EQ(Shown("Energy"), "Free");
    world.Run(4);
    EXPECT_EQ(Shown("Energy"), "25/25");
}

TEST(StatusBarCountdown, ShowsOnlyDaysFromTwoDaysOn) {
    TestWorld world;
    // Just under two days still shows hours and minutes. From there on days are rounded: 2 days 12
    // hours give "2 days", 2 days 13 hours "3 days".
    for (auto [seconds, text] :
         {std::pair{59, "00:59"}, {172799, "1d 23h 59m"}, {172800, "2 days"}, {216000, "2 days"}, {219600, "3 days"}})
        EXPECT_EQ(CStatusBar::CountdownText(seconds), text);
}
