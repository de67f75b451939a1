/*
 * Checks how the hero moves: by thumb, by knockback, on special ground and on a moving platform,
 * and where he ends up when he dies or leaves the room. Most tests take a position, step the world
 * by single frames and compare the distance with his speed of 8 units per second. Steps are
 * explicit because several rules concern the very frame in which something happens.
 */
#include "agents/player/CPlayerWeaponModel.h"
#include "battle/CMovingPlatformBase.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CTileBasedGrid.h"
#include "battle/rooms/CLevelEntrance.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/World.h"
#include "tests/agents/HeroFixture.h"
#include "tests/agents/Walls.h"

TEST_F(HeroFixture, MovesInTheSameFrameAsTheThumb) {
    Open();
    Vec3 before = Position();
    Thumb({0.1f, 0}); // any direction means full speed
    world.Step(frame);
    // At 8 units per second one frame covers about 0.133 units. The frame in which the thumb goes
    // down doesn't count, since the stick is still centred then.
    EXPECT_NEAR(Position().x - before.x, 8 * frame, 0.002f);
    world.Step(frame);
    EXPECT_NEAR(Position().x - before.x, 16 * frame, 0.004f);

    Lift();
    before = Position();
    world.Step(frame);
    EXPECT_NEAR(Distance(Position(), before), 0, 0.002f);

    // Turning around takes four frames.
    Thumb({-1, 0});
    // After three frames he must still be turning, and the fourth completes it.
    for (int i = 0; i < 3; i++)
        world.Step(frame);
    EXPECT_GT(hero->GetTransform().Forward().x, -0.99f);
    world.Step(frame);
    EXPECT_NEAR(hero->GetTransform().Forward().x, -1, 0.001f);
}

TEST_F(HeroFixture, DoesntStopWhenAnotherThumbTakesOver) {
    Open();
    Thumb({1, 0});
    SimulatedInput::Down(1, {300, 400});
    world.Step(frame);
    SimulatedInput::Move(1, {400, 400});
    world.Step(frame);
    // Lifts the first finger alone. The second has moved 100 pixels to the right, which is a full
    // push, so he must keep his speed without a pause.
    Lift();
    const Vec3 before = Position();
    world.Step(frame);
    EXPECT_NEAR(Position().x - before.x, 8 * frame, 0.002f);
}

TEST_F(HeroFixture, ReturnsToTheEntranceWhenOutOfTheRoom) {
    Open();
    const Vec3 door = battle->Room().Entrance()->Position();
    world.Expect("Player was out of room");
    // Below the floor, beyond the side and behind the entrance. The position is set directly, as
    // if he had slipped through.
    for (Vec3 lost : {Vec3{0, -3, 20}, Vec3{20, 0, 20}, Vec3{0, 0, -9}}) {
        hero->GetTransform().SetPosition(lost);
        world.Run(0.1f);
        EXPECT_LT(Distance(Position(), door), 1) << lost.x << " " << lost.y << " " << lost.z;
    }
}

TEST_F(HeroFixture, FacesForwardInANewRoom) {
    Open();
    Thumb({0, -1});
    world.Run(0.2f);
    Lift();
    // Moves him nowhere, but the identity rotation must turn him from facing backwards to facing
    // forwards.
    hero->Teleport(Position(), Quat());
    world.Step(frame);
    EXPECT_NEAR(hero->GetTransform().Forward().z, 1, 0.001f);
}

TEST_F(HeroFixture, FallsBesideAWall) {
    Open();
    Thumb({-1, 0.1f});
    world.Run(2);
    const float wall = Position().x;
    EXPECT_LT(hero->GetTransform().Forward().x, -0.9f);
    hero->SetHealth(0, true, false);
    world.Run(0.5f);
    // A body lying 2 units ahead would reach through the wall he was facing, so he has to fall
    // another way.
    EXPECT_GT((Position() + hero->GetTransform().Forward() * 2).x, wall - 0.5f);
}

TEST_F(HeroFixture, FallsWithHisGunInTheRoom) {
    Open();
    const auto& gun = *hero->InChildren<CPlayerWeaponModel>();
    gun.GetTransform().SetLocalScale({1, 1, 2});
    // The wall's near face is 5 - 2 / 2 = 4 units ahead, and the gun, stretched to twice its
    // length, must not reach through it.
    Wall(Position() + Vec3{0, 0, 5}, {20, 4, 2}); // further away than his hands reach
    hero->SetHealth(0, true, false);
    world.Run(0.5f);
    EXPECT_LT(gun.Muzzle()->Position().z, Position().z + 4);
}

TEST_F(HeroFixture, KnockbackFades) {
    Open();
    Vec3 before = Position();
    hero->Motor()->AddForce({100, 0, 0}); // clamped to 40
    world.Run(0.1f);
    float first = Position().x - before.x;
    EXPECT_GT(first, 1);
    world.Run(1.5f);
    float whole = Position().x - before.x;
    EXPECT_GT(whole, first);
    EXPECT_LT(whole, 40 * 0.35f);
    before = Position();
    world.Run(0.5f);
    EXPECT_NEAR(Position().x, before.x, 0.05f);

    hero->Motor()->AddForce({40, 0, 0});
    world.Step(frame);
    // The push is still under way when he dies, and after the revival nothing of it may be left.
    hero->SetHealth(0, true, false); // killed by the explosion that pushes him
    hero->Revive(false);
    before = Position();
    world.Run(2);
    EXPECT_NEAR(Position().x, before.x, 0.05f);
}

TEST_F(HeroFixture, SlidesOnIceAndIsSlowOnSand) {
    Open();
    constexpr Vec3 ice{-7, 0, 34}, sand{7, 0, 34};
    auto step = [this] {
        Vec3 before = Position();
        world.Step(frame);
        return Position().x - before.x;
    };
    Put(ice);
    Thumb({1, 0});
    EXPECT_LT(step(), 1 * frame); // he accelerates slowly
    world.Run(0.3f);
    Lift();
    // The first step after lifting is ignored, and in the second he must still glide.
    step();
    EXPECT_GT(step(), 1 * frame);

    Put(sand);
    Thumb({1, 0});
    // Sand leaves 35 % of his speed, 2.8 units per second, until the room is completed.
    EXPECT_NEAR(step(), 8 * 0.35f * frame, 0.002f);
    battle->Room().SetCompleted(true, true);
    EXPECT_NEAR(step(), 8 * frame, 0.002f);
}

// He stays at the same position on a platform, also at its edges, at any frame rate and however long the game has been
// open.
TEST_F(HeroFixture, MovesWithAPlatform) {
    // Ten days are 864000 s, where neighbouring float values lie 0.0625 s apart, more than a
    // frame. Platform times kept as float would make him jerk.
    Clock::Begin(10 * 24 * 3600);
    Clock::TakePhysicsSteps();
    Open();
    SceneObject& from = SceneObject::Create("From");
    SceneObject& to = SceneObject::Create("To");
    from.GetTransform().SetPosition({-3, 0.5f, 20});
    to.GetTransform().SetPosition({3, 0.5f, 20});
    SceneObject& object = SceneObject::Create("Platform");
    object.SetLayer(CObjectLayer::Platforms());
    object.Add<BoxCollider>()->SetSize({6, 1, 6});
    auto* platform = object.Add<CMovingPlatformBase>();
    world.Set(*platform, {{"x", &from.GetTransform()}, {"y", &to.GetTransform()}});
    auto offset = [&] { return Position().x - object.GetTransform().Position().x; };
    // He appears on the platform shortly before it departs, which it does every four seconds.
    auto ride = [&](double departure, float side, float length) {
        // Adding the period of 4 s keeps the remainder positive. For a departure at 3, a time of
        // 2.85 gives 3.85, which is 0.15 s before it leaves.
        auto sinceDeparture = [&] { return std::fmod(Time::SinceStart() + 4 - departure, 4); };
        // The accepted window is 0.1 s wide, so steps of 0.05 s can't jump over it.
        while (std::abs(sinceDeparture() - 3.85) > 0.05)
            world.Step(0.05f);
        // The top of the platform is 0.5 above its centre, so he starts 0.05 above it. It ends 3
        // units to each side, which puts 2.98 right at the edge.
        hero->Teleport(object.GetTransform().Position() + Vec3{side, 0.55f, 0}, Quat());
        while (sinceDeparture() > 1)
            world.Step(length);
    };
    for (float length : {1 / 15.0f, 1 / 30.0f, 1 / 60.0f, 1 / 144.0f})
        for (auto [departure, speed] : {std::pair(0, 6.0f), {3, -6.0f}})
            for (float side : {-2.98f, 2.98f}) {
                ride(departure, side, length);
                // In 0.7 s the platform covers 4.2 of its 6 units, so it doesn't arrive while he
                // is measured.
                for (float t = 0; t < 0.7f; t += length) {
                    const float before = Position().x;
                    world.Step(length);
                    EXPECT_NEAR(Position().x - before, speed * length, 0.01f); // also between two physics steps
                }
                EXPECT_NEAR(offset(), side, 0.01f) << 1 / length << " " << speed;
            }

    ride(0, -2.8f, frame);
    Thumb({-1, 0});
    world.Run(0.1f);
    Lift();
    world.Step(frame);
    const float beside = Position().x;
    world.Run(0.2f);
    EXPECT_NEAR(Position().x, beside, 0.01f) << "he has walked off";

    ride(0, 2.8f, frame);
    world.Run(0.5f);
    // The platform still has about half its way to go, so a remembered offset would drag him some
    // 3 units along.
    hero->SetHealth(0, true, false);
    hero->Revive(false);
    const float revived = Position().x;
    world.Run(2);
    EXPECT_NEAR(Position().x, revived, 0.01f) << "he doesn't catch up with the platform";
}
