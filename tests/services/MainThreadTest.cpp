/*
 * Checks that actions added by another thread run in order during a frame of the main thread, and
 * that an empty or throwing action doesn't stop those behind it.
 */
#include "services/CRunOnMainThread.h"
#include "tests/TestWorld.h"
#include <thread>

TEST(RunOnMainThread, RunsActionsInOrderDespiteErrors) {
    TestWorld world;
    auto& queue = world.Spawn<CRunOnMainThread>();
    std::string seen;
    std::thread([&] {
        queue.AddAction([&] {
            seen += "a";
            queue.AddAction([&] { seen += "d"; });
        });
        queue.AddAction(nullptr);
        queue.AddAction([] { throw std::runtime_error("The action failed"); });
        queue.AddAction([&] { seen += "c"; });
    }).join();
    // The thread has already ended, so adding alone ran nothing.
    EXPECT_EQ(seen, "");
    world.Expect("The action failed");
    world.Step();
    EXPECT_EQ(seen, "ac") << "new actions wait for the next frame";
    world.Step();
    world.Step();
    EXPECT_EQ(seen, "acd");
}
