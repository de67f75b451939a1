/*
 * Checks routines and timers that run on a component, and the component's cached lookups. Time
 * passes only through Step and Run, so the tests can tell exactly in which frame something
 * happens. CWorker logs its work as letters, which makes the order of interleaved routines
 * visible.
 */
#include "engine/CExtendedBehaviour.h"
#include "engine/CExtension.h"
#include "engine/CRoutineExtension.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/TestWorld.h"

using namespace CTimerExtensionsForBehaviour;

class CWorker : public CExtendedBehaviour {
    DESCRIBED(CWorker)
public:
    std::string done;
    // Writes one letter per frame. The exception comes a frame after the last letter, when the
    // routine resumes and leaves the loop.
    Routine Work(int steps, bool fails) {
        for (int i = 0; i < steps; i++) {
            done += "w";
            co_await NextFrame();
        }
        if (fails)
            throw std::runtime_error("the tool broke");
    }
};

DESCRIBE(CWorker, CExtendedBehaviour)
END

TEST(Routine, ReportsItsExceptionToTheLogAndToTheCaller) {
    TestWorld world;
    auto& worker = world.Spawn<CWorker>();
    auto finish = [&](std::exception_ptr fault) { worker.done += fault ? "!" : "."; };
    world.Expect("Coroutine threw exception the tool broke");
    CRoutineExtension::StartExtendedRoutine(worker, worker.Work(2, true), finish);
    CRoutineExtension::StartExtendedRoutine(worker, worker.Work(1, false), finish);
    // Both routines have written their first letter when they were started. In this frame the
    // first writes again and the second ends: "ww", "w", ".".
    world.Step();
    EXPECT_EQ(worker.done, "www.");
    world.Run(0.1f);
    EXPECT_EQ(worker.done, "www.!");

    auto stopped = CRoutineExtension::StartExtendedRoutine(worker, worker.Work(2, false), finish);
    // The routine has already written one letter; once stopped, it neither goes on nor calls
    // finish.
    CRoutineExtension::StopExtendedRoutine(worker, stopped);
    world.Run(0.1f);
    EXPECT_EQ(worker.done, "www.!w");
}

TEST(Timer, CallsInTheFirstFrameAfterItsDelay) {
    TestWorld world;
    auto& worker = world.Spawn<CWorker>();
    world.Step(0.1f);
    int calls = 0;
    auto count = [&] { calls++; };
    // Without a delay the call happens inside Timer, not in the next frame.
    Timer(worker, count, 0, true);
    EXPECT_EQ(calls, 1);

    Timer(worker, count, 0.25f, true); // this frame's 0.1 counts, too
    world.Step(0.1f);
    world.Step(0.1f);
    EXPECT_EQ(calls, 1);
    // With the current frame, the second step brought the sum to 0.3, but the call comes one frame
    // later.
    world.Step(0.1f);
    EXPECT_EQ(calls, 2);

    StopTimer(worker, Timer(worker, count, 0.1f, true));
    Timer(worker, count, 0.3f, true, 3, 0.1f);
    world.Run(2);
    // The repeating timer adds three calls to the two before; the stopped one adds none.
    EXPECT_EQ(calls, 5);
}

TEST(Timer, InGameTimeStopsDuringAPause) {
    TestWorld world;
    auto& worker = world.Spawn<CWorker>();
    std::string heard;
    Time::SetScale(0);
    // The frame in which a timer starts counts, so a frame of the pause has to be current first.
    world.Step();
    Timer(
        worker, [&] { heard += "game "; }, 0.1f, true);
    Timer(
        worker, [&] { heard += "real "; }, 0.1f, false);
    world.Run(0.5f);
    EXPECT_EQ(heard, "real ");
    Time::SetScale(1);
    world.Run(0.5f);
    EXPECT_EQ(heard, "real game ");
    Timer(
        worker, [&] { heard += "lost"; }, 0.1f, true);
    // Deactivating the object ends its timers for good; activating it again doesn't bring them
    // back.
    worker.GetObject().SetActive(false);
    worker.GetObject().SetActive(true);
    world.Run(0.5f);
    EXPECT_EQ(heard, "real game ");
}

TEST(ExtendedBehaviour, FindsComponentsThatWereAddedLater) {
    TestWorld world;
    auto& worker = world.Spawn<CWorker>();
    // The failed lookup must not be cached, or the group added next would never be found.
    EXPECT_EQ(worker.CachedCanvasGroup(), nullptr);
    auto* group = worker.GetObject().Add<CanvasGroup>();
    EXPECT_EQ(worker.CachedCanvasGroup(), group);
    CExtension::SetEnableCanvas(*group, false);
    EXPECT_EQ(group->Alpha(), 0);
    EXPECT_FALSE(group->IsInteractable() || group->CatchesPointer());
    EXPECT_EQ(worker.CachedRectTransform(), nullptr);
}
