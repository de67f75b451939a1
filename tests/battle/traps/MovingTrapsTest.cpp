/*
 * Tests traps that move: their paths, the harm they do to the hero and their sounds. They are
 * driven through IRoomListener, as a room would do it: set up, activated, completed and
 * deactivated. Trap sends these calls to all parts of a single trap without a room, while the test
 * of the carriages uses a whole room. The tests with a hero compare his health before and after
 * some steps of the world.
 */
#include "battle/CLevelController.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "battle/traps/CTrapMovingLoop.h"
#include "battle/traps/CTrapMovingPingPong.h"
#include "battle/traps/CTrapRotatingLaser.h"
#include "platform/content/Content.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/Sound.h"
#include "tests/agents/HeroFixture.h"
#include "tests/battle/grid/TestCollider.h"

// All room listeners of one trap.
struct Trap {
    // Leaves the trap as in a room that isn't entered yet: placed, set up and inactive. The
    // position comes first so that the parts are set up where they will stand.
    explicit Trap(const std::string& name, Vec3 position)
        : object(*Instantiate(Content::Load<SceneObject>("traps/" + name))) {
        object.GetTransform().SetPosition(position);
        Notify(&IRoomListener::OnRoomInited);
        Activate(false);
    }
    // Takes the events without arguments. OnRoomActivate needs a state and has its own method
    // below.
    void Notify(void (IRoomListener::*what)()) {
        for (IRoomListener* part : object.AllInChildren<IRoomListener>(true))
            (part->*what)();
    }
    void Activate(bool state) {
        for (IRoomListener* part : object.AllInChildren<IRoomListener>(true))
            part->OnRoomActivate(state);
    }
    // Only a reference: the object outlives the Trap unless a test destroys it.
    SceneObject& object;
};

TEST(MovingTraps, FollowTheirPaths) {
    TestWorld world;
    SceneObject& winding = *Instantiate(Content::Load<SceneObject>("traps/Winding"));
    Vec3 points[] = {{0, 0, 0}, {4, 0, 0}, {4, 0, 2}};
    const Transform& cart = *winding.GetTransform().Find("Cart");
    // Lists the points the cart comes within 0.1 of. A point is added only if it differs from the
    // last one, so waiting there for many steps counts once.
    auto visits = [&](float seconds) {
        std::string all;
        for (float time = 0; time < seconds; time += 0.02f) {
            world.Step(0.02f);
            for (size_t i = 0; i < 3; i++)
                if (Distance(cart.Position(), points[i]) < 0.1f && (all.empty() || all.back() != char('0' + i)))
                    all += char('0' + i);
        }
        return all;
    };
    auto& pingPong = *winding.Get<CTrapMovingPingPong>();
    pingPong.OnRoomInited();
    EXPECT_EQ(visits(0.5f), "0"); // inactive at its first point
    pingPong.OnRoomActivate(true);
    EXPECT_EQ(visits(9.5f), "0121012");
    // Both components move the same cart, so the first has to stop before the second takes over.
    pingPong.OnRoomActivate(false);

    auto& loop = *winding.Get<CTrapMovingLoop>();
    loop.OnRoomInited();
    loop.OnRoomActivate(true);
    world.Step(0.02f);
    EXPECT_NEAR(cart.Position().x, 2, 0.1f); // one second after the start
    // The loop goes from point 2 straight back to 0, where the ping-pong returned by way of 1.
    EXPECT_EQ(visits(5.2f), "120120");
}

TEST(MovingTraps, LaserRotatesBackAndForth) {
    TestWorld world;
    Transform& head = SceneObject::Create("Head").GetTransform();
    auto& laser = world.Spawn<CTrapRotatingLaser>({{"controlledTransform", &head}});
    laser.OnRoomActivate(true);
    // 90 degrees a second: 45 after half a second, back at 0 after one, and at 1.05 seconds 0.05 *
    // 90 = 4.5 on the way out again.
    for (auto [seconds, angle] : {std::pair(0.25f, 22.5f), {0.25f, 45.0f}, {0.25f, 22.5f}, {0.3f, 4.5f}}) {
        world.Run(seconds);
        EXPECT_NEAR(head.Euler().y, angle, 4);
    }
    laser.OnRoomComplete();
    float stopped = head.Euler().y;
    world.Run(0.3f);
    EXPECT_EQ(head.Euler().y, stopped);
}

class MovingTrapsAndHero : public HeroFixture {
protected:
    bool IsHurtWithin(float seconds, float step = frame) {
        float before = run->Health();
        for (float time = 0; time < seconds; time += step)
            world.Step(step);
        return run->Health() < before;
    }
};

TEST_F(MovingTrapsAndHero, AreActiveWithTheirRoom) {
    // The wheel stands beside the hero and the sweep 6 away from him, and both still have to hurt
    // him.
    const std::pair<const char*, Vec3> traps[] = {{"Saw", {0, 0, 16}},
                                                  {"Coffin", {0, 0, 16}},
                                                  {"Wheel", {2.6f, 0, 16}},
                                                  {"Beam", {0, 0, 16}},
                                                  {"Sweep", {0, 0, 10}}};
    for (auto [name, position] : traps) {
        SCOPED_TRACE(name);
        // Plenty of health, so that he survives being hurt again and again.
        Open({{"health", 5000.0f}});
        hero->WeaponController()->SetEnabled(false);
        Put({0, 0, 16});
        Trap trap(name, position);
        EXPECT_FALSE(IsHurtWithin(1));
        trap.Activate(true);
        EXPECT_TRUE(IsHurtWithin(6));
        trap.Notify(&IRoomListener::OnRoomComplete);
        EXPECT_FALSE(IsHurtWithin(6));
        trap.Activate(false);
        Put({0, 0, 16}); // the trap has pushed him away
        trap.Activate(true);
        // The second round uses steps of a thirtieth of a second, as a trap must also hit at a low
        // frame rate.
        EXPECT_TRUE(IsHurtWithin(6, 1 / 30.0f));
        trap.Activate(false);
        EXPECT_FALSE(IsHurtWithin(3));
        Destroy(&trap.object);
        world.Step();
    }
}

static bool IsLoopPlaying() {
    // Counts only loops among the effects that still run. Music, single sounds and stopped loops
    // don't matter.
    return std::ranges::any_of(PlayingSounds::All(), [](const PlayingSound& one) {
        return one.loops && !one.isStopped && one.group == SoundGroup::Sfx;
    });
}

TEST_F(MovingTrapsAndHero, MakeSoundsWhileTheyAreDangerous) {
    Open();
    for (const char* name : {"Coffin", "Saw", "Wheel", "MillWheel", "Embers"}) {
        // Taken anew for each trap, because the sounds of the earlier ones may still be listed.
        const size_t heard = PlayingSounds::All().size();
        Trap trap(name, {0, 0, 30});
        EXPECT_EQ(PlayingSounds::All().size(), heard) << name << " must be silent during the set-up";
        trap.Activate(true);
        EXPECT_TRUE(IsLoopPlaying()) << name;
        trap.Notify(&IRoomListener::OnRoomComplete);
        // The next trap relies on this too: a loop left running would make its own check pass
        // without a sound.
        EXPECT_FALSE(IsLoopPlaying()) << name;
    }
}

TEST(MovingTraps, CarriagesSoundOnlyInTheirRoom) {
    TestWorld world;
    Sound::LoadBank("SB_Main");
    Scenes::Load("rooms/carriages");
    world.Step();
    auto* room = Find::First<CRoomControllerFight>();
    ASSERT_TRUE(room);
    CLevelController level;
    // The room is set up in this order before it is activated, and being set up must not start a
    // loop.
    room->EarlyInit();
    room->Init(level, 0);
    EXPECT_FALSE(IsLoopPlaying());
    room->SetActive(true);
    EXPECT_TRUE(IsLoopPlaying());
    room->SetActive(false);
    EXPECT_FALSE(IsLoopPlaying());
}

TEST_F(MovingTrapsAndHero, LaserWarnsBeforeItReturnsAndStopsAtEnemies) {
    Open({{"health", 5000.0f}});
    hero->WeaponController()->SetEnabled(false);
    Trap trap("Beam", {0, 0, 16});
    Put({2, 0, 16});
    trap.Activate(true);
    const SceneObject& lens = trap.object.GetTransform().Find("From/Lens")->GetObject();
    float dark = 0, warned = 0;
    for (float time = 0; time < 10; time += frame) {
        bool wasDark = !lens.IsActive();
        // With the default step this is exactly one frame, so harm can be matched with the state
        // of the lens.
        bool isHurt = IsHurtWithin(frame);
        // The time for which the lens has been lit without a break; a dark lens sets it back to 0.
        warned = lens.IsActive() ? warned + frame : 0;
        dark += wasDark;
        // Harm is accepted in the first second, in a frame that ends with a dark lens, or after a
        // warning of more than 0.45 seconds.
        EXPECT_TRUE(!isHurt || warned == 0 || time < 1 || warned > 0.45f) << time;
    }
    // Counts frames, not seconds. Without enough dark ones the laser would hardly have returned,
    // and the loop above would prove little.
    EXPECT_GT(dark, 100);

    Put({2, 0, 16});
    // The hero's weapon is still off, so he doesn't shoot the enemy that shields him.
    Enemy({-1, 0, 16}); // between the laser and the hero
    EXPECT_FALSE(IsHurtWithin(5));
}
