#include "platform/scene/Frame.h"
#include "platform/core/Threads.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Text.h"
#include "tests/platform/storage/KilledProcess.h"
#include <gtest/gtest.h>
#include <thread>

static std::string heard;

// Appends a letter in each hook.
class CScribe : public Component {
    DESCRIBED(CScribe)
public:
    Routine Write() {
        heard += "r";
        co_await NextFrame();
        heard += "R";
        co_await EndOfFrame();
        heard += "E";
    }
    Ref<CScribe> friendInTree;
    int number = 0;

protected:
    void OnCreate() override { heard += "c"; }
    void OnEnable() override { heard += "e"; }
    void OnStart() override { heard += "s"; }
    void OnPhysicsStep() override { heard += "p"; }
    void OnUpdate() override { heard += "u"; }
    void OnLateUpdate() override { heard += "l"; }
    void OnDisable() override { heard += "d"; }
    void OnDestroy() override { heard += "x"; }
};

DESCRIBE(CScribe, Component)
    FIELDS(friendInTree, number)
END

class FrameTest : public testing::Test {
protected:
    FrameTest() {
        App::Reset();
        heard.clear();
    }
    ~FrameTest() override { App::Reset(); }
    std::string Heard() { return std::exchange(heard, ""); }
};

TEST_F(FrameTest, HooksRunInOrder) {
    auto* scribe = SceneObject::Create("Scribe").Add<CScribe>();
    EXPECT_EQ(Heard(), "ce");
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "sul");
    scribe->StartRoutine(scribe->Write());
    App::Step(0.04f);
    EXPECT_EQ(Heard(), "rppuRlE");
    scribe->SetEnabled(false);
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "d");
    scribe->SetEnabled(true);
    Destroy(&scribe->GetObject());
    Ref<CScribe> gone = scribe;
    EXPECT_FALSE(gone);
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "edx");
}

TEST_F(FrameTest, InactiveComponentsAreCreatedWhenActivated) {
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    SceneObject& child = SceneObject::Create("Child", &parent.GetTransform());
    auto* scribe = child.Add<CScribe>();
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "");
    parent.SetActive(true);
    EXPECT_EQ(Heard(), "ce");
    scribe->StartRoutine(scribe->Write());
    parent.SetActive(false);
    parent.SetActive(true);
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "rdesul"); // the routine doesn't resume
    Destroy(&parent);
    Destroy(&parent);
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "dx");
}

TEST_F(FrameTest, ReferencesInsideACopiedTreeReferToTheCopy) {
    auto original = SceneObject::CreateTemplate("Tree");
    auto* outer = original->Add<CScribe>();
    auto made = SceneObject::CreateTemplate("unused");
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "");
    outer->friendInTree = outer;
    outer->number = 7;
    CScribe* copy = Instantiate(outer);
    EXPECT_EQ(copy->Name(), "Tree(Clone)");
    EXPECT_EQ(copy->number, 7);
    EXPECT_EQ(copy->friendInTree.Get(), copy);
    EXPECT_EQ(Heard(), "ce");
}

class CWaiter : public Component {
    DESCRIBED(CWaiter)
public:
    std::string log;
    Routine Inner(bool fails) {
        log += "i";
        co_await Seconds(0.1f);
        if (fails)
            throw std::runtime_error("inner");
        log += "I";
    }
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
DESCRIBE(CWaiter, Component)
END

TEST_F(FrameTest, RoutinesCanWaitNestFailAndStop) {
    auto* waiter = SceneObject::Create("Waiter").Add<CWaiter>();
    RoutineHandle handle = waiter->StartRoutine(waiter->Outer(false));
    for (int i = 0; i < 4; i++)
        App::Step(0.02f);
    EXPECT_EQ(waiter->log, "i");
    EXPECT_TRUE(handle.IsRunning());
    App::Step(0.02f);
    EXPECT_EQ(waiter->log, "iIOo"); // the outer routine continues in the frame in which the inner one ends
    EXPECT_FALSE(handle.IsRunning());
    waiter->log.clear();
    waiter->StartRoutine(waiter->Outer(true));
    for (int i = 0; i < 7; i++)
        App::Step(0.02f);
    EXPECT_EQ(waiter->log, "i!Oo");
    waiter->log.clear();
    waiter->StartRoutine(waiter->Ask());
    for (int i = 0; i < 5; i++)
        App::Step(0.02f);
    EXPECT_EQ(waiter->log, "3");
}

TEST_F(FrameTest, ANewSceneReplacesTheOldOneExceptKeptObjects) {
    auto before = Scenes::SetReader([&](std::string_view name) -> std::optional<Scenes::Source> {
        if (name != "Chapel")
            return std::nullopt;
        Scenes::Source source;
        source.roots.push_back(SceneObject::CreateTemplate("Altar"));
        source.roots.back()->Add<CScribe>();
        return source;
    });
    SceneObject& kept = SceneObject::Create("Kept");
    SceneObject& left = SceneObject::Create("Left");
    left.Add<CScribe>();
    Scenes::Keep(kept);
    Ref<SceneObject> leftRef = &left;
    Scenes::Load("Chapel");
    EXPECT_EQ(Heard(), "ce");
    App::Step(0.02f);
    EXPECT_EQ(Heard(), "suldxce");
    EXPECT_FALSE(leftRef);
    EXPECT_EQ(Scenes::Active().Name(), "Chapel");
    EXPECT_EQ(Scenes::Active().Roots().size(), 1u);
    EXPECT_TRUE(kept.IsActiveInTree());
    Scenes::SetReader(before);
}

// Saves something on pause and on destruction, on a slow disk.
class CDiarist : public Component {
    DESCRIBED(CDiarist)
protected:
    void OnPause(bool paused) override { Preferences::SetText("last word", paused ? "good night" : "good morning"); }
    void OnDestroy() override {
        Threads::RunInOrder([path = Files::DataFolder() + "/will"] {
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            Files::Write(path, AsBytes("all is yours"));
        });
    }
};

DESCRIBE(CDiarist, Component)
END

TEST_F(FrameTest, EverythingIsSavedWhenTheGameQuits) {
    ScratchFolder folder;
    SceneObject::Create("Diarist").Add<CDiarist>();
    App::Quit();
    App::Run();
    const Bytes kept = Files::Read(folder.Path("preferences.json")).value_or(Bytes());
    EXPECT_NE(AsText(kept).find("good night"), std::string_view::npos);
    EXPECT_TRUE(Files::Exists(folder.Path("will")));
}

// Its first frame takes long.
class CDreamer : public Component {
    DESCRIBED(CDreamer)
public:
    static inline float missed = 0;

protected:
    void OnUpdate() override {
        if (!std::exchange(isAwake, true))
            return std::this_thread::sleep_for(std::chrono::milliseconds(400));
        missed = Time::WallSinceStart() - Time::ForegroundSinceStart();
        App::Quit();
    }

private:
    bool isAwake = false;
};

DESCRIBE(CDreamer, Component)
END

TEST_F(FrameTest, WallTimeIncludesTimeWithoutFrames) {
    SceneObject::Create("Dreamer").Add<CDreamer>();
    App::Run();
    EXPECT_GT(CDreamer::missed, 0.1f);
}
