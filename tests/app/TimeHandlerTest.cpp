/*
 * Checks that time stands still while a handler has at least one hold, and then runs at its target
 * scale.
 */
#include "app/CTimeHandler.h"
#include "platform/scene/Time.h"
#include "tests/TestWorld.h"

TEST(TimeHandler, TimeStopsWhileThereIsABlocker) {
    TestWorld world;
    auto& time = world.Spawn<CTimeHandler>();
    CBlockers::Hold menu, ending;
    time.AddBlocker(menu);
    // Adding a hold twice counts once: a single Release frees it.
    time.AddBlocker(menu);
    time.AddBlocker(ending);
    menu.Release();
    EXPECT_EQ(Time::Scale(), 0);
    time.SetTargetTimescale(0.5f);
    EXPECT_EQ(Time::Scale(), 0);
    ending.Release();
    EXPECT_EQ(Time::Scale(), 0.5f);
    time.AddBlocker(menu);
    time.ResetIntro();
    EXPECT_EQ(Time::Scale(), 0.5f);
}

static Routine Wait(CTimeHandler* time) {
    // The hold lives in the routine's frame, so stopping the routine destroys and releases it.
    CBlockers::Hold here;
    time->AddBlocker(here);
    co_await RealSeconds(9);
}

TEST(TimeHandler, AStoppedRoutineReleasesItsBlocker) {
    TestWorld world;
    auto& time = world.Spawn<CTimeHandler>();
    auto& waiting = world.Spawn<CTimeHandler>();
    waiting.StartRoutine(Wait(&time));
    EXPECT_EQ(Time::Scale(), 0);
    waiting.GetObject().SetActive(false);
    EXPECT_EQ(Time::Scale(), 1);
}
