/*
 * Tests the three enemy motors on real colliders and a baked navigation mesh: paths, charges,
 * leaps, knockbacks and blocked movement. Body builds an enemy around the motor under test and
 * makes it the owner. The tests then give orders to the motor, let the world run and look at where
 * the owner has got to. Body must therefore come before any use of Position or owner. The navmesh
 * and graph motors must find a way around the wall, while the manual one walks straight into it.
 */
#include "agents/actions/CAgentActionJumpAi.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyCollider.h"
#include "ai/motors/CEnemyMotorGraphNav.h"
#include "ai/motors/CEnemyMotorManual.h"
#include "ai/motors/CEnemyMotorNavmesh.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EAiId.h"
#include "platform/navigation/Avoidance.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/PathSeeker.h"
#include "platform/physics/BoxCollider.h"
#include "platform/physics/CharacterController.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolIdEnemies.h"
#include "tests/TestWorld.h"

// A floor of 30 by 30 units with a long wall in its middle.
class MotorTest : public testing::Test {
protected:
    // The top of the floor is at y = 0. The wall covers x from -6 to 6 and z from -0.5 to 0.5, so
    // a body that goes from z = -4 to 4 has to walk around one of its ends. Baking comes last,
    // when the boxes, their layers and the two masks are set.
    MotorTest() {
        SceneObject& room = SceneObject::Create("Room");
        Box({0, -0.5f, 0}, {30, 1, 30}, CObjectLayer::Ground(), room);
        Box({0, 1, 0}, {12, 2, 1}, CObjectLayer::StaticGeometry(), room);
        auto* mesh = room.Add<NavMesh>();
        world.Set(*mesh, {{"ground", CObjectLayerMask::Ground()},
                          {"obstacles", LayerMask::Of(CObjectLayer::StaticGeometry())}});
        mesh->Bake();
    }
    void Box(Vec3 position, Vec3 size, int layer, SceneObject& room) {
        SceneObject& box = SceneObject::Create("Box", &room.GetTransform());
        box.SetLayer(layer);
        box.GetTransform().SetPosition(position);
        box.Add<BoxCollider>()->SetSize(size);
    }
    // An enemy without states, moved by the test.
    template <class Motor, class... Parts> Motor& Body(Vec3 position) {
        SceneObject& body = SceneObject::Create("Body");
        // Stays inactive while it is put together, so that its components and their fields are
        // complete when it starts.
        body.SetActive(false);
        body.SetLayer(CObjectLayer::Enemies());
        body.GetTransform().SetPosition(position);
        (body.Add<Parts>(), ...);
        world.Set(*body.Add<CEnemyCollider>(), {{"radius", 0.5f}});
        auto* motor = body.Add<Motor>();
        // Replaces the owner of an earlier call. A test with two bodies must keep the first one
        // itself.
        owner = body.Add<CAgentEnemy>();
        world.Set(*body.Add<CPoolIdEnemies>(), {{"poolId", EAiId::ZombieNormal}});
        body.SetActive(true);
        world.Step();
        owner->OnGetFromPool();
        // Set after OnGetFromPool, so that the pool's reset can't replace the speed of the test.
        motor->SetMoveSpeed(5);
        return *motor;
    }
    Vec3 Position() const { return owner->GetTransform().Position(); }

    TestWorld world;
    CAgentEnemy* owner = nullptr;
    // The same hold must be passed to block a motor and to release it.
    CBlockers::Hold blocker;
};

TEST_F(MotorTest, NavmeshAvoidsWallsAndStopsWhenBlocked) {
    auto& motor = Body<CEnemyMotorNavmesh, NavAgent>({0, 0, -4});
    EXPECT_FALSE(motor.IsInTargetDestination()); // no path yet
    // Straight behind the wall. The way around it is about 15 units, 3 seconds at a speed of 5, so
    // the 6 seconds of movement below leave some reserve.
    motor.SetTargetPos({0, 0, 4});
    world.Run(1);
    motor.SetCanMove(blocker, false);
    // The comma runs the world for 0.3 s before the position is read, so the body may come to a
    // halt first.
    Vec3 stopped = (world.Run(0.3f), Position());
    world.Run(0.5f);
    EXPECT_LT(Distance(stopped, Position()), 0.05f);
    motor.SetCanMove(blocker, true);
    world.Run(5);
    EXPECT_TRUE(motor.IsInTargetDestination());
    EXPECT_LT(Distance(Position(), {0, 0, 4}), 0.5f);
}

TEST_F(MotorTest, NavmeshKnockbackFades) {
    auto& motor = Body<CEnemyMotorNavmesh, NavAgent>({0, 0, -8});
    motor.AddForce({0, 0, 50});
    // The speed is 40, not 50: strong forces don't take full effect.
    EXPECT_FLOAT_EQ(Length(motor.Velocity()), 40);
    world.Run(0.3f);
    // Exactly zero, not just small: the knockback has to end and leave no slow drift.
    EXPECT_EQ(motor.Velocity(), Vec3{});
    Vec3 position = Position();
    motor.AddForce({3, 0, 0}); // like a hit by a projectile
    world.Run(0.5f);
    EXPECT_NEAR(Distance(position, Position()), 0.4f, 0.1f);
}

TEST_F(MotorTest, NavmeshChargesAndLeapsUntilStopped) {
    auto& motor = Body<CEnemyMotorNavmesh, NavAgent>({-8, 0, -8});
    motor.SetCanMove(blocker, false); // charges work while the motor is blocked
    motor.DoCharge({-2, 0, -8}, 0.5f);
    // 6 units in 0.5 s make a speed of 12, whatever the move speed is.
    EXPECT_FLOAT_EQ(Length(motor.Velocity()), 12);
    world.Run(0.6f);
    EXPECT_LT(Distance(Position(), {-2, 0, -8}), 0.5f);
    EXPECT_EQ(motor.Velocity(), Vec3{});

    auto* leap = CAgentActionJumpAi::Get(owner, {8, 0, -8}, Position(), 10);
    motor.DoJump(*leap);
    world.Run(0.3f);
    motor.StopJump();
    Vec3 stopped = Position();
    world.Run(1);
    EXPECT_LT(Distance(stopped, Position()), 0.05f);
    // A leap that was stopped doesn't count as completed. The same action then starts again from
    // where the body stands, and the flag is set on arrival.
    EXPECT_FALSE(leap->DistanceTraveled);
    motor.DoJump(*leap);
    world.Run(1.5f);
    EXPECT_TRUE(leap->DistanceTraveled);
}

TEST_F(MotorTest, LeapsEndAtTheirTargetAfterLongFrames) {
    auto& motor = Body<CEnemyMotorNavmesh, NavAgent>({-8, 0, -8});
    auto* leap = CAgentActionJumpAi::Get(owner, {4, 0, -8}, Position(), 28);
    motor.DoJump(*leap);
    // Four frames of 0.25 s. A leap that only checks its target once per frame could fly past it,
    // so the landing point is checked as well.
    for (int i = 0; i < 4; i++)
        world.Step(0.25f);
    EXPECT_TRUE(leap->DistanceTraveled);
    EXPECT_NEAR(Position().x, 4, 0.5f);
}

TEST_F(MotorTest, FrozenFightersChargeSlowly) {
    // Takes the base class, so both motors go through the same steps. Body runs before the call,
    // as its argument, so owner is already the new enemy here.
    auto charged = [this](CEnemyMotorBase& motor) {
        const Vec3 start = Position();
        owner->FreezeValue = 1;
        motor.DoCharge(start + Vec3{6, 0, 0}, 0.5f);
        for (int i = 0; i < 30; i++) {
            // Set again before each step, so that the enemy can't thaw during the charge. It then
            // covers about 1.2 of the 6 units, a fifth.
            owner->FreezeValue = 1;
            world.Step();
        }
        return Distance(start, Position());
    };
    EXPECT_NEAR(charged(Body<CEnemyMotorManual, CharacterController>({-8, 0, -8})), 1.2f, 0.3f);
    EXPECT_NEAR(charged(Body<CEnemyMotorNavmesh, NavAgent>({-8, 0, 8})), 1.2f, 0.3f);
}

TEST_F(MotorTest, ManualStopsAtAWallAndRecordsIt) {
    auto& motor = Body<CEnemyMotorManual, CharacterController>({0, 0, -4});
    motor.SetTargetPos({0, 0, 4});
    world.Run(2);
    EXPECT_TRUE(owner->BlackBoard.manualMoveFailedByCollision);
    EXPECT_LT(Dot(owner->BlackBoard.lastStaticCollisionHitNormal, {0, 0, 1}), -0.9f);
    // The wall begins at z = -0.5 and the body has a radius of 0.5, so it should stop near z = -1.
    EXPECT_LT(Position().z, -0.9f);
    EXPECT_TRUE(motor.IsInTargetDestination()); // it has given up

    motor.SetTargetPos({0, 0, -8});
    world.Run(1.5f);
    EXPECT_NEAR(Position().z, -7.5f, 0.1f); // stops at a distance of its own radius
    motor.SetCanMove(blocker, false);
    // While blocked, it neither moves nor counts as arrived, although it stands at its target.
    EXPECT_FALSE(motor.IsMoving() || motor.IsInTargetDestination());
    motor.AddForce({30, 5, 0});
    motor.AddForce({30, 0, 0});
    world.Run(0.1f);
    EXPECT_GT(Position().x, 0.5f); // a knockback still moves it
    motor.Teleport({0, 0, -8}, Quat());
    world.Run(0.5f);
    // The teleport must also end the knockback, or the rest of it would carry the body away.
    EXPECT_LT(Distance(Position(), {0, 0, -8}), 0.2f);
    EXPECT_THROW(motor.StopJump(), NotSupported);
}

TEST_F(MotorTest, ManualMovesOutOfTheHeroAndNoFurther) {
    Body<CEnemyMotorManual, CharacterController>({0, 0, -8});
    // Kept here because the next Body call replaces owner.
    CAgentEnemy* hero = owner;
    CurrentBattle::SetStandIn(hero);
    for (float frame : {1 / 60.0f, 0.1f, 0.3f}) {
        auto& motor = Body<CEnemyMotorManual, CharacterController>({0.4f, 0, -8});
        for (int i = 0; i < 12; i++) {
            world.Step(frame);
            // Reported by hand after each step. Two radii of 0.5 make 1 unit: from 0.4 apart, the
            // enemy must be pushed to about that distance, and never beyond 1.05, even in frames
            // of 0.3 s.
            motor.OnCollision(*hero->CollisionOwner());
            EXPECT_LT(Distance(Position(), hero->Position()), 1.05f) << frame;
        }
        EXPECT_GT(Distance(Position(), hero->Position()), 0.95f) << frame;
    }
    CurrentBattle::SetStandIn(nullptr);
}

TEST_F(MotorTest, GraphAvoidsWalls) {
    auto& motor = Body<CEnemyMotorGraphNav, NavAgent, PathSeeker, Avoidance>({0, 0, -4});
    motor.SetTargetPos({0, 0, 4});
    world.Run(4);
    EXPECT_LT(Distance(Position(), {0, 0, 4}), 1);
    motor.DoCharge({5, 0, 4}, 0.5f);
    world.Run(0.2f);
    motor.StopCharge();
    world.Step();
    EXPECT_LT(motor.Velocity().x, 0); // it returns to its path

    CBlockers::Hold blocker;
    motor.SetTargetPos({0, 0, -4});
    // Long enough to be on its way and not yet there, so the block below interrupts a real
    // movement.
    world.Run(1.6f);
    EXPECT_GT(Dot(motor.Velocity(), motor.Velocity()), 1);
    motor.SetCanMove(blocker, false); // as when it is frozen
    world.Run(0.3f);
    const Vec3 there = Position();
    world.Run(0.5f);
    EXPECT_LT(Distance(Position(), there), 0.01f);
    motor.AddForce({8, 0, 0});
    world.Run(0.5f);
    // A knockback must work while the motor is blocked, but must not start the walk along the path
    // again.
    EXPECT_NEAR(Position().x - there.x, 0.8f, 0.2f); // and then stands still
    EXPECT_EQ(motor.Velocity(), Vec3{});
}

TEST_F(MotorTest, GraphSearchesAgainAfterARespawn) {
    auto& motor = Body<CEnemyMotorGraphNav, NavAgent, PathSeeker, Avoidance>({0, 0, -4});
    const auto& seeker = *owner->Get<PathSeeker>();
    for (int i = 0; i < 120 && !seeker.IsSearching(); i++)
        world.Step();
    // Makes sure that the enemy is switched off in the middle of a search. Otherwise the test
    // would pass without covering that case.
    ASSERT_TRUE(seeker.IsSearching());
    owner->GetObject().SetActive(false); // dies before the search is finished
    world.Step();
    owner->GetObject().SetActive(true);
    motor.Teleport({0, 0, -4}, Quat());
    motor.SetTargetPos({0, 0, 4});
    // The lost search must not keep the motor waiting for a result: it has to search anew and walk
    // around the wall in this time.
    world.Run(5.5f);
    EXPECT_LT(Distance(Position(), {0, 0, 4}), 1);
}
