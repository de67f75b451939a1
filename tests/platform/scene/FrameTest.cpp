/*
 * Steps the app frame by frame and checks in which order components are created, started, updated,
 * disabled and destroyed, and how routines, scene changes, quitting and frame timing fit into that
 * order. Components append letters to a log when the app calls them, and the tests compare the
 * whole log, so an extra call fails as well as a missing one. The hook log is shared, so the
 * fixture empties it and resets the app before each test. Tests that use App::Run rely on a call
 * of App::Quit, before it or from a component, to end the loop.
 */
#include "platform/scene/Frame.h"
#include "platform/core/Threads.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Text.h"
#include "tests/platform/storage/KilledProcess.h"
#include <atomic>
#include <gtest/gtest.h>
#include <thread>

static std::string calls;

// Appends a letter in each hook.
class CHookRecorder : public Component {
    DESCRIBED(CHookRecorder)
public:
    // Marks three points of a frame: "r" comes at once inside StartRoutine, "R" after the updates
    // of the next frame, and "E" after its late updates.
    Routine Write() {
        calls += "r";
        co_await NextFrame();
        calls += "R";
        co_await EndOfFrame();
        calls += "E";
    }
    Ref<CHookRecorder> friendInTree;
    int number = 0;

protected:
    void OnCreate() override { calls += "c"; }
    void OnEnable() override { calls += "e"; }
    void OnStart() override { calls += "s"; }
    void OnPhysicsStep() override { calls += "p"; }
    void OnUpdate() override { calls += "u"; }
    void OnLateUpdate() override { calls += "l"; }
    void OnDisable() override { calls += "d"; }
    void OnDestroy() override { calls += "x"; }
};

DESCRIBE(CHookRecorder, Component)
    FIELDS(friendInTree, number)
END

class FrameTest : public testing::Test {
protected:
    FrameTest() {
        App::Reset();
        calls.clear();
    }
    ~FrameTest() override { App::Reset(); }
    std::string TakeCalls() { return std::exchange(calls, ""); }
};

TEST_F(FrameTest, HooksRunInOrder) {
    auto* recorder = SceneObject::Create("Recorder").Add<CHookRecorder>();
    EXPECT_EQ(TakeCalls(), "ce");
    // The start hook waits for the first frame, while create and enable have already run inside
    // Add.
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "sul");
    recorder->StartRoutine(recorder->Write());
    // A frame of 0.04 seconds holds two physics steps, hence "pp" before the single update.
    App::Step(0.04f);
    EXPECT_EQ(TakeCalls(), "rppuRlE");
    recorder->SetEnabled(false);
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "d");
    recorder->SetEnabled(true);
    Destroy(&recorder->GetObject());
    // The reference is made from a pointer to a component already marked for destruction, and must
    // be empty even before the next frame runs.
    Ref<CHookRecorder> gone = recorder;
    EXPECT_FALSE(gone);
    App::Step(0.02f);
    // Enabling gives "e", and the destruction gives "d" and "x" without another update in between.
    EXPECT_EQ(TakeCalls(), "edx");
}

TEST_F(FrameTest, InactiveComponentsAreCreatedWhenActivated) {
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    SceneObject& child = SceneObject::Create("Child", &parent.GetTransform());
    auto* recorder = child.Add<CHookRecorder>();
    // A component under an inactive parent gets no hook at all, not even the one for creation.
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "");
    parent.SetActive(true);
    EXPECT_EQ(TakeCalls(), "ce");
    recorder->StartRoutine(recorder->Write());
    // Deactivating the tree drops its routines, so "R" and "E" are missing below. Create isn't
    // repeated on reactivation, and "s" comes now because no frame has run since creation.
    parent.SetActive(false);
    parent.SetActive(true);
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "rdesul"); // the routine doesn't resume
    // Destroying an object twice before the frame ends must give only one "d" and one "x".
    Destroy(&parent);
    Destroy(&parent);
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "dx");
}

TEST_F(FrameTest, ReferencesInsideACopiedTreeReferToTheCopy) {
    auto original = SceneObject::CreateTemplate("Tree");
    auto* outer = original->Add<CHookRecorder>();
    auto made = SceneObject::CreateTemplate("unused");
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "");
    // Points into its own tree, so that a plain copy of the field would still refer to the
    // template rather than to the clone.
    outer->friendInTree = outer;
    outer->number = 7;
    CHookRecorder* copy = Instantiate(outer);
    EXPECT_EQ(copy->Name(), "Tree(Clone)");
    EXPECT_EQ(copy->number, 7);
    EXPECT_EQ(copy->friendInTree.Get(), copy);
    // Only the clone runs its hooks, and it does so before Instantiate returns. The template has
    // none.
    EXPECT_EQ(TakeCalls(), "ce");
}

class CRoutineOwner : public Component {
    DESCRIBED(CRoutineOwner)
public:
    std::string log;
    Routine Inner(bool fails) {
        log += "i";
        co_await Seconds(0.1f);
        if (fails)
            throw std::runtime_error("inner");
        log += "I";
    }
    // Waits for a nested routine, whose exception arrives here through co_await. StopRoutines
    // doesn't cut the running code short: "o" is still added, and the routine ends at its next
    // co_await.
    Routine Outer(bool fails) {
        try {
            co_await Inner(fails);
        } catch (const std::exception&) {
            log += "!";
        }
        log += "O";
        StopRoutines(); // including this one
        log += "o";
        co_await NextFrame();
        log += "never";
    }
    Task<int> Count() {
        co_await Seconds(0.05f);
        co_return 3;
    }
    Routine Ask() {
        int count = co_await Count();
        log += ToText(count);
    }
};
DESCRIBE(CRoutineOwner, Component)
END

TEST_F(FrameTest, RoutinesCanWaitNestFailAndStop) {
    auto* owner = SceneObject::Create("Owner").Add<CRoutineOwner>();
    RoutineHandle handle = owner->StartRoutine(owner->Outer(false));
    // Four frames make 0.08 seconds, less than the 0.1 that Inner waits. The fifth frame reaches
    // it.
    for (int i = 0; i < 4; i++)
        App::Step(0.02f);
    EXPECT_EQ(owner->log, "i");
    EXPECT_TRUE(handle.IsRunning());
    App::Step(0.02f);
    EXPECT_EQ(owner->log, "iIOo"); // the outer routine continues in the frame in which the inner one ends
    EXPECT_FALSE(handle.IsRunning());
    owner->log.clear();
    owner->StartRoutine(owner->Outer(true));
    for (int i = 0; i < 7; i++)
        App::Step(0.02f);
    EXPECT_EQ(owner->log, "i!Oo");
    owner->log.clear();
    // Count waits 0.05 seconds and hands its 3 through co_await to Ask, well within five frames of
    // 0.02.
    owner->StartRoutine(owner->Ask());
    for (int i = 0; i < 5; i++)
        App::Step(0.02f);
    EXPECT_EQ(owner->log, "3");
}

TEST_F(FrameTest, ANewSceneReplacesTheOldOneExceptKeptObjects) {
    auto before = Scenes::SetReader([&](std::string_view name) -> std::optional<Scenes::Source> {
        if (name != "Chapel")
            return std::nullopt;
        Scenes::Source source;
        source.roots.push_back(SceneObject::CreateTemplate("Altar"));
        // The root is a template, so adding the component runs no hook until the scene is really
        // entered.
        source.roots.back()->Add<CHookRecorder>();
        return source;
    });
    SceneObject& kept = SceneObject::Create("Kept");
    SceneObject& left = SceneObject::Create("Left");
    left.Add<CHookRecorder>();
    Scenes::Keep(kept);
    Ref<SceneObject> leftRef = &left;
    // Only requests the change. The old scene still gets a whole frame ("sul"), then its objects
    // go ("dx"), and then the new ones are created ("ce"); they start in the frame after that.
    Scenes::Load("Chapel");
    EXPECT_EQ(TakeCalls(), "ce");
    App::Step(0.02f);
    EXPECT_EQ(TakeCalls(), "suldxce");
    EXPECT_FALSE(leftRef);
    EXPECT_EQ(Scenes::Active().Name(), "Chapel");
    // Only Altar counts: the kept object lives on, but isn't a root of the new scene.
    EXPECT_EQ(Scenes::Active().Roots().size(), 1u);
    EXPECT_TRUE(kept.IsActiveInTree());
    // The reader is global and refers to this test's lambda, so the previous one is put back for
    // later tests.
    Scenes::SetReader(before);
}

// Saves something on pause and on destruction, on a slow disk.
class CSavingComponent : public Component {
    DESCRIBED(CSavingComponent)
protected:
    void OnPause(bool paused) override { Preferences::SetText("state", paused ? "paused" : "resumed"); }
    void OnDestroy() override {
        // The path is worked out before the work is queued and is all that the lambda captures, so
        // the worker doesn't touch the component that is being destroyed.
        Threads::RunInOrder([path = Files::DataFolder() + "/saved"] {
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            Files::Write(path, AsBytes("text"));
        });
    }
};

DESCRIBE(CSavingComponent, Component)
END

TEST_F(FrameTest, EverythingIsSavedWhenTheGameQuits) {
    ScratchFolder folder;
    SceneObject::Create("Saving").Add<CSavingComponent>();
    // Quitting before Run still has to send the pause, destroy the object and wait for the queued
    // slow write before Run returns.
    App::Quit();
    App::Run();
    const Bytes kept = Files::Read(folder.Path("preferences.json")).value_or(Bytes());
    EXPECT_NE(AsText(kept).find("paused"), std::string_view::npos);
    EXPECT_TRUE(Files::Exists(folder.Path("saved")));
}

// Its first frame takes long.
class CSlowComponent : public Component {
    DESCRIBED(CSlowComponent)
public:
    // Static, so that the test can read it after Run without needing the component.
    static inline float missed = 0;

protected:
    void OnUpdate() override {
        // The exchange returns false only in the first frame, which then sleeps. The second frame
        // compares the clocks and quits.
        if (!std::exchange(isAwake, true))
            return std::this_thread::sleep_for(std::chrono::milliseconds(400));
        missed = Time::WallSinceStart() - Time::ForegroundSinceStart();
        App::Quit();
    }

private:
    bool isAwake = false;
};

DESCRIBE(CSlowComponent, Component)
END

TEST_F(FrameTest, WallTimeIncludesTimeWithoutFrames) {
    SceneObject::Create("Slow").Add<CSlowComponent>();
    App::Run();
    // Of the 0.4 seconds slept, more than 0.1 must be missing from the foreground time.
    EXPECT_GT(CSlowComponent::missed, 0.1f);
}

class CTenFrames : public Component {
    DESCRIBED(CTenFrames)
protected:
    void OnUpdate() override {
        if (++frames == 10)
            App::Quit();
    }

private:
    int frames = 0;
};

DESCRIBE(CTenFrames, Component)
END

TEST_F(FrameTest, ALimitedFrameRateIsntExceeded) {
    SceneObject::Create("Frames").Add<CTenFrames>();
    App::SetFrameRate(100, true);
    // Ten frames of 10 ms make 100 ms, so each of them has to take its full time. With waits only
    // between the frames it would be 90 ms.
    const auto begun = std::chrono::steady_clock::now();
    App::Run();
    EXPECT_GE(std::chrono::steady_clock::now() - begun, std::chrono::milliseconds(100));
}

// Starts work on another thread, and notes in each frame whether it is done.
class CThreadUser : public Component {
    DESCRIBED(CThreadUser)
public:
    static inline std::vector<bool> wasDone;

protected:
    void OnUpdate() override {
        // The empty list marks the first frame, so the work is started just once.
        if (wasDone.empty())
            Threads::Run([this] { isDone = true; });
        std::this_thread::sleep_for(std::chrono::milliseconds(20)); // enough for a fast thread
        wasDone.push_back(isDone);
        if (wasDone.size() < 2)
            return;
        Threads::RunInOrder([this] { isSaved = true; });
        Threads::WaitForOrderedWork(); // a save within a frame must not wait for the next one
        wasDone.push_back(isSaved);
        App::Quit();
    }

private:
    std::atomic<bool> isDone = false, isSaved = false;
};

DESCRIBE(CThreadUser, Component)
END

TEST_F(FrameTest, InFixedFramesAFastThreadDoesntFinishEarlier) {
    // The list is static and its emptiness starts the work, so leftovers of an earlier run would
    // break the test.
    CThreadUser::wasDone.clear();
    SceneObject::Create("User").Add<CThreadUser>();
    App::Run(1 / 60.0f);
    // The first frame notes false although the thread had 20 ms to finish, the second notes true,
    // and the last entry is the ordered work awaited within that second frame.
    EXPECT_EQ(CThreadUser::wasDone, (std::vector{false, true, true}));
}
