/*
 * Checks ray queries against boxes and capsules, and a walking character that slides, climbs and
 * is pushed out of walls. Each test builds a small scene from boxes and compares positions worked
 * out by hand. The scene belongs to the whole application, so the fixture resets it before and
 * after each test. The character tests go through Walk, which places the walker, moves it frame by
 * frame and leaves the last frame's contacts behind for checking.
 */
#include "platform/physics/Physics.h"
#include "platform/maths/Random.h"
#include "platform/physics/BoxCollider.h"
#include "platform/physics/CapsuleCollider.h"
#include "platform/physics/CharacterController.h"
#include "platform/physics/ConstantMotion.h"
#include "platform/scene/App.h"
#include "platform/scene/Transform.h"
#include "tests/ExpectNear.h"
#include <gtest/gtest.h>

class PhysicsTest : public testing::Test {
protected:
    PhysicsTest() { App::Reset(); }
    ~PhysicsTest() override { App::Reset(); }

    static BoxCollider& Box(Vec3 position, Vec3 size, int layer = 0) {
        SceneObject& object = SceneObject::Create("Box");
        object.SetLayer(layer);
        object.GetTransform().SetPosition(position);
        auto* box = object.Add<BoxCollider>();
        box->SetSize(size);
        return *box;
    }
    // A miss is -1, which can't be mistaken for a distance.
    static float Distance(Vec3 from, Vec3 direction, float length = 100, LayerMask layers = LayerMask::All()) {
        auto hit = Physics::Ray(from, direction, length, layers);
        return hit ? hit->distance : -1;
    }
};

TEST_F(PhysicsTest, RaysHitCollidersAtTheirCurrentPosition) {
    BoxCollider& wall = Box({0, 0, 5}, {2, 2, 2}, 3);
    Box({0, 0, 20}, {2, 2, 2}, 4);
    // The box reaches from z = 4 to 6. The direction has length 9, yet the result is 4, so it is
    // measured in world units and not in multiples of the direction.
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 9}), 4);
    EXPECT_EQ(Distance({}, {0, 0, 1}, 3.9f), -1);
    EXPECT_EQ(Distance({}, {}), -1);
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 1}, 100, LayerMask::Of(4)), 19);
    EXPECT_FLOAT_EQ(Distance({0, 0, 5}, {0, 0, 1}), 14); // starts inside the first box

    wall.GetTransform().SetPosition({0, 0, 8});
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 1}), 7);
    wall.GetTransform().SetEuler({0, 45, 0});
    // The box now turns an edge towards the ray, and half the diagonal of a 2 by 2 square is the
    // square root of 2.
    EXPECT_NEAR(Distance({}, {0, 0, 1}), 8 - std::sqrt(2.0f), 1e-4f);
    // Scale and size multiply: 2 * 1 gives the old depth of 2, so the front is at 7 again.
    wall.GetTransform().SetLocalScale({1, 1, 2});
    wall.SetSize({2, 2, 1});
    wall.GetTransform().SetEuler({});
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 1}), 7);
    wall.SetEnabled(false);
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 1}), 19);
    wall.SetEnabled(true);
    wall.GetObject().SetActive(false);
    // The line ends at 18, before the second box begins at 19, so only the wall can block it.
    EXPECT_FALSE(Physics::IsBlocked({}, {0, 0, 18}, LayerMask::All()));
    wall.GetObject().SetActive(true);
    EXPECT_TRUE(Physics::IsBlocked({}, {0, 0, 18}, LayerMask::All()));
    wall.GetObject().SetLayer(5);
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 1}, 100, LayerMask::Of(5)), 7);
    EXPECT_EQ(Distance({}, {0, 0, 1}, 100, LayerMask::Of(3)), -1);
    Destroy(&wall);
    EXPECT_FLOAT_EQ(Distance({}, {0, 0, 1}), 19); // in the same frame

    RayHit hits[2];
    Box({0, 0, 10}, {1, 1, 1});
    EXPECT_EQ(Physics::RayAll({}, {0, 0, 1}, 100, LayerMask::All(), hits), 2);
    // The span's length limits the result, although the ray passes through two boxes.
    EXPECT_EQ(Physics::RayAll({}, {0, 0, 1}, 100, LayerMask::All(), std::span(hits, 1)), 1);
}

TEST_F(PhysicsTest, RaysHitTheRoundSurfaceOfCapsules) {
    SceneObject& object = SceneObject::Create("Zone");
    auto* zone = object.Add<CapsuleCollider>();
    zone->SetCenter({0, 1, 0});
    // Without further settings the capsule has a radius of 0.5 and reaches from y = 0 to 2. In the
    // third case the ray runs 0.4 below the centre of the lower sphere, so it hits at x = -0.3,
    // after 4.7. The last two rays miss: one passes 0.6 beside the axis, the other starts inside.
    struct {
        Vec3 from, direction;
        float distance;
        Vec3 normal;
    } cases[] = {{{0, 1, -5}, {0, 0, 1}, 4.5f, {0, 0, -1}},
                 {{0, 5, 0}, {0, -1, 0}, 3, {0, 1, 0}},
                 {{-5, 0.1f, 0}, {1, 0, 0}, 4.7f, {-0.6f, -0.8f, 0}}, // the lower sphere
                 {{0.6f, 1, -5}, {0, 0, 1}, -1, {}},
                 {{0, 1, 0.4f}, {0, 0, 1}, -1, {}}};
    for (auto& c : cases) {
        auto hit = Physics::Ray(c.from, c.direction, 100, LayerMask::All());
        EXPECT_NEAR(hit ? hit->distance : -1, c.distance, 1e-4f);
        ExpectNear(hit ? hit->normal : Vec3{}, c.normal, 1e-3f);
    }
}

class CharacterControllerTest : public PhysicsTest {
protected:
    CharacterControllerTest() {
        // The top of the ground is at y = 0, so a standing walker has a height of 0.
        Box({0, -0.5f, 0}, {100, 1, 100}).GetObject().SetName("Ground");
        walker = SceneObject::Create("Hero").Add<CharacterController>();
        walker->Touched().Add(Bind(nullptr, [this](SceneObject* object, Vec3, Vec3) {
            touched += object->Name();
            touched += ' ';
        }));
    }
    // Moves like the hero, with full gravity in every frame.
    Vec3 Walk(Vec3 velocity, float seconds, Vec3 from = {}) {
        walker->SetEnabled(false);
        walker->GetTransform().SetPosition(from);
        walker->SetEnabled(true);
        // The limit is slightly above 0 because repeated subtraction leaves a rounding rest, which
        // could add a frame.
        for (; seconds > 1e-4f; seconds -= 0.02f) {
            App::Step(0.02f);
            // Clearing before each Move keeps only the contacts of the last frame.
            touched.clear();
            // Gravity is not multiplied by the frame time, so the walker is pressed hard onto the
            // ground and falls from a height of 3 within one frame.
            walker->Move(velocity * 0.02f + Physics::gravity);
        }
        return walker->Position();
    }
    CharacterController* walker;
    std::string touched;
};

TEST_F(CharacterControllerTest, GravityDoesNotSlowHorizontalMovement) {
    ExpectNear(Walk({3, 0, 4}, 2), {6, 0, 8}, 0.02f);
    ExpectNear(walker->Velocity(), {3, 0, 4}, 0.01f);
    EXPECT_EQ(touched, "Ground ");
    ExpectNear(Walk({}, 0.02f, {0, 3, 0}), {}, 0.02f);
    walker->SetEnabled(false);
    walker->Move({1, 0, 0});
    ExpectNear(walker->Position(), {}, 0.02f);
}

TEST_F(CharacterControllerTest, SlidesAlongWallsAndClimbsLowSteps) {
    Box({5, 1, 0}, {1, 4, 20}).GetObject().SetName("East");
    Box({0, 1, 8}, {20, 4, 1}).GetObject().SetName("North");
    // The wall's face is at 4.5. The radius of 0.5 and a gap of 0.01 leave 3.99, while z still
    // advances by 2 * 2 = 4.
    ExpectNear(Walk({5, 0, 2}, 2), {3.99f, 0, 4}, 0.02f);
    EXPECT_EQ(touched, "East Ground ");
    ExpectNear(Walk({5, 0, 5}, 4), {3.99f, 0, 6.99f}, 0.02f); // into the corner
    EXPECT_EQ(touched, "East North Ground ");
    ExpectNear(walker->Velocity(), {}, 0.1f);
    // A single Move of 400 * 0.02 = 8 would end behind the wall, so the way has to be checked and
    // not just its end.
    ExpectNear(Walk({400, 0, 0}, 0.02f), {3.99f, 0, 0}, 0.02f); // fast movement doesn't pass through walls

    Box({-3, 0.1f, 0}, {2, 0.2f, 4});  // low enough to climb
    Box({-3, 0.3f, -6}, {2, 0.6f, 4}); // too high
    ExpectNear(Walk({-3, 0, 0}, 1), {-3, 0.2f, 0}, 0.02f);
    EXPECT_NEAR(Walk({-3, 0, 0}, 2).y, 0, 0.02f); // and down on the other side
    ExpectNear(Walk({-3, 0, 0}, 1, {0, 0, -6}), {-1.49f, 0, -6}, 0.05f);
    // A ramp of about 20 degrees.
    Box({-20, 0, 0}, {8, 0.5f, 4}).GetTransform().SetEuler({0, 0, -20});
    // The walker ends at x = -22.5, 2.5 beyond the ramp's centre. There the surface has risen by
    // about 0.9, plus 0.27 for half its thickness.
    EXPECT_NEAR(Walk({-3, 0, 0}, 2.5f, {-15, 0, 0}).y, 1.2f, 0.1f);
}

TEST_F(CharacterControllerTest, MovesOutOfWallsOnlyIfEnabled) {
    Box({0, 1, 0}, {2, 4, 8});
    walker->SetPushesOut(false);
    ExpectNear(Walk({}, 0.1f, {0.9f, 0, 0}), {0.9f, 0, 0}, 0.02f);
    walker->SetPushesOut(true);
    // The box ends at x = 1, and the radius is added to that.
    ExpectNear(Walk({}, 0.1f, {0.9f, 0, 0}), {1.5f, 0, 0}, 0.02f);
}

TEST_F(CharacterControllerTest, NeverOverlapsAWall) {
    // A fixed seed gives the same crates and moves in each run, so a failure can be repeated.
    Random::Seed(1);
    std::vector<BoxCollider*> crates;
    for (int i = 0; i < 24; ++i) {
        float height = Random::Range(0.1f, 2.0f);
        Vec3 position{Random::Range(2.0f, 10.0f), height / 2, Random::Range(-5.0f, 5.0f)};
        crates.push_back(&Box(position, {Random::Range(0.5f, 3.0f), height, Random::Range(0.5f, 3.0f)}));
        crates.back()->GetTransform().SetEuler({0, Random::Range(0.0f, 360.0f), 0});
    }
    for (int i = 0; i < 1500; ++i) {
        if (i % 30 == 0) // start again in front of the crates
            walker->GetTransform().SetPosition({0, 0, Random::Range(-5.0f, 5.0f)});
        // The angles keep the moves heading mainly towards positive x, into the crates. A step can
        // be as long as 1, twice the radius.
        walker->Move(RotateY({0, 0, Random::Range(0.0f, 1.0f)}, Random::Range(40.0f, 140.0f)) + Physics::gravity);
        Vec3 foot = walker->Position();
        EXPECT_GE(foot.y, 0);
        // The two points are the ends of the capsule's axis. With a radius of 0.5, a distance
        // above 0.48 allows an overlap of at most 0.02.
        for (BoxCollider* crate : crates)
            EXPECT_GT(Measure(crate->GetShape(), foot + Vec3{0, 0.5f, 0}, foot + Vec3{0, 1.5f, 0}).distance, 0.48f);
    }
}

TEST_F(CharacterControllerTest, ListenersMayDestroyTheTouchedObject) {
    Box({2, 1, 0}, {1, 2, 1}).GetObject().SetName("Crate");
    walker->Touched().Add(Bind(nullptr, [](SceneObject* object, Vec3, Vec3) {
        if (object->Name() == "Crate")
            Destroy(object);
    }));
    // Free walking would reach 10. If the destroyed crate still blocked the way, the walker would
    // stop before x = 1.5.
    EXPECT_GT(Walk({5, 0, 0}, 2).x, 9);
}

TEST_F(PhysicsTest, ConstantMotionIgnoresColliders) {
    Box({0, 0, 1}, {4, 4, 1});
    auto* body = SceneObject::Create("Bone").Add<ConstantMotion>();
    body->SetVelocity({0, 1, 2});
    App::Step(0.2f);
    ExpectNear(body->Position(), {0, 0.2f, 0.4f}, 1e-4f);
}
