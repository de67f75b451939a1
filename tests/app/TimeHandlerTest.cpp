#include "app/CTimeHandler.h"
#include "platform/scene/Time.h"
#include "tests/TestWorld.h"

TEST(TimeHandler, TimeStandsWhileAnybodyBlocksIt) {
    TestWorld world;
    auto& time = world.Spawn<CTimeHandler>();
    int menu = 0, ending = 0;
    time.AddBlocker(&menu);
    time.AddBlocker(&menu);
    time.AddBlocker(&ending);
    time.RemoveBlocker(&menu);
    EXPECT_EQ(Time::Scale(), 0);
    time.SetTargetTimescale(0.5f);
    EXPECT_EQ(Time::Scale(), 0);
    time.RemoveBlocker(&ending);
    EXPECT_EQ(Time::Scale(), 0.5f);
    time.AddBlocker(&menu);
    time.ResetIntro();
    EXPECT_EQ(Time::Scale(), 0.5f);
}
