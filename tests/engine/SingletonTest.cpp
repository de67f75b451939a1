/*
 * Checks when a CSingleton is created, found, destroyed and refused. Three kinds are used:
 * CLamplighter lives and dies with its scene, CMoon persists across scenes, and COrgan comes from
 * a template and is banned in one scene. Instance both looks up and creates, so the tests use
 * IsNull where they must not cause a creation.
 */
#include "engine/CSingleton.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "tests/TestWorld.h"
#include "tests/engine/TestAssets.h"

// Records its events.
class CLamplighter final : public CSingleton<CLamplighter> {
    DESCRIBED(CLamplighter)
public:
    // Static, because it must outlive the instances: one test compares the events of two in a row.
    // The fixture clears it before each test.
    static inline std::string heard;

protected:
    // Instance must already return the new object while its own callback runs.
    void OnInstanceCreated() override { heard += Instance() == this ? "created " : "unknown "; }
    // Whether the class was initialized is remembered beyond the end of an instance, so a second
    // one hears "again".
    void Init() override { heard += IsInitialized() ? "again " : "init "; }
};

DESCRIBE(CLamplighter, CSingleton<CLamplighter>)
END

// Survives scene changes.
class CMoon final : public CSingleton<CMoon> {
    DESCRIBED(CMoon)
public:
    static constexpr CSingletonAttribute singleton{true};
};

DESCRIBE(CMoon, CSingleton<CMoon>)
END

// Created from a template, in which another component already accesses it.
class COrgan final : public CSingleton<COrgan> {
    DESCRIBED(COrgan)
public:
    static constexpr std::string_view banned[] = {"engine/empty"};
    // The arguments are the path of the template, persistence, and last the banned scenes.
    static constexpr CSingletonAttribute singleton{"Singletons/Organ", true, {}, banned};
    std::string heard;

protected:
    void OnInstanceCreated() override { heard += "created "; }
    void Init() override { heard += "init "; }
};
DESCRIBE(COrgan, CSingleton<COrgan>)
END

class CPipe final : public Component {
    DESCRIBED(CPipe)
public:
    Ref<COrgan> organ;

protected:
    // Runs while the template is being copied. It must get the organ of the same copy and not
    // start a second creation.
    void OnCreate() override { organ = COrgan::Instance(); }
};
DESCRIBE(CPipe, Component)
END

class SingletonTest : public testing::Test {
protected:
    SingletonTest() { CLamplighter::heard.clear(); }
    TestWorld world;
};

TEST_F(SingletonTest, IsCreatedAtTheFirstAccess) {
    EXPECT_TRUE(CLamplighter::IsNull());
    CLamplighter* lamplighter = CLamplighter::Instance();
    // The prefix of the name tells the kinds apart: "(S)" for a plain singleton, "(SP)" for a
    // persistent one.
    EXPECT_EQ(lamplighter->GetObject().Name(), "#(S) CLamplighter");
    EXPECT_EQ(CMoon::Instance()->GetObject().Name(), "#(SP) CMoon");
    EXPECT_EQ(CLamplighter::Instance(), lamplighter);
    EXPECT_EQ(CLamplighter::heard, "created init ");
    EXPECT_TRUE(CLamplighter::IsInitialized());
}

TEST_F(SingletonTest, UsesTheFirstInstanceInTheSceneAndDestroysOthers) {
    auto &first = world.Spawn<CLamplighter>(), &second = world.Spawn<CLamplighter>();
    Ref<CLamplighter> other = &second;
    // The first access searches the scene, keeps the first instance and destroys the other.
    EXPECT_EQ(CLamplighter::Instance(), &first);
    EXPECT_FALSE(other);
    world.Expect("Nalezen duplicitní singleton CLamplighter - mažu se!");
    // Once an instance is known, a newcomer is destroyed while it is being spawned, so its Ref is
    // false at once.
    Ref<CLamplighter> late = &world.Spawn<CLamplighter>();
    EXPECT_FALSE(late);
    world.Step();
    EXPECT_EQ(CLamplighter::Instance(), &first); // the end of the duplicates had no effect on it
    EXPECT_EQ(CLamplighter::heard, "created init ");
}

TEST_F(SingletonTest, IsNullBetweenItsEndAndTheNextFrame) {
    Destroy(&CLamplighter::Instance()->GetObject());
    // In the same frame no replacement is made; otherwise an object that asks during the
    // destruction would bring the singleton back.
    EXPECT_EQ(CLamplighter::Instance(), nullptr);
    EXPECT_TRUE(CLamplighter::IsNull());
    world.Step();
    EXPECT_NE(CLamplighter::Instance(), nullptr);
    EXPECT_EQ(CLamplighter::heard, "created init created again ");
}

TEST_F(SingletonTest, IsDestroyedWithItsSceneUnlessPersistent) {
    CLamplighter::Instance();
    Ref<CMoon> moon = CMoon::Instance();
    Scenes::Load("engine/empty");
    world.Step();
    world.Step();
    // Instance would create a new one here and hide the loss.
    EXPECT_TRUE(CLamplighter::IsNull());
    EXPECT_EQ(CMoon::Instance(), moon.Get());
}

TEST_F(SingletonTest, IsNotCreatedWhileTheGameQuits) {
    world.Spawn<CLamplighter>();
    CLamplighter::Instance();
    App::Quit();
    App::Run();
    // After the end of the game, access gives null instead of leaving a new object behind.
    EXPECT_EQ(CLamplighter::Instance(), nullptr);
    EXPECT_TRUE(CLamplighter::Destroyed());
}

TEST_F(SingletonTest, IsCreatedFromItsTemplateOnceThatExists) {
    TestAssets assets;
    world.Expect("Na cestě Singletons/Organ není žádný prefab");
    // The failure must not be remembered, as the same call succeeds below once the template
    // exists.
    EXPECT_EQ(COrgan::Instance(), nullptr);
    SceneObject& original = assets.PutTemplate("Singletons/Organ");
    // Added before the organ, so that it can ask for the instance before the organ is known.
    original.Add<CPipe>();
    original.Add<COrgan>();
    COrgan* organ = COrgan::Instance();
    ASSERT_TRUE(organ);
    EXPECT_EQ(organ->Get<CPipe>()->organ, organ);
    EXPECT_EQ(organ->heard, "created init ");
    EXPECT_EQ(organ->GetObject().Name(), "#(SP) COrgan");
}

TEST_F(SingletonTest, IsNotMadeInABannedScene) {
    Scenes::Load("engine/empty");
    world.Step();
    world.Step();
    world.Expect("Pokoušíš se vyrobit singleton v zabanované scéně.");
    EXPECT_EQ(COrgan::Instance(), nullptr);
}
