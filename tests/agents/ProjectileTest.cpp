/*
 * Fires projectiles through the manager at dummies, walls and ground, and checks the health they
 * leave, where they fly and when they end. The fixture pools the bullet that most tests use, and a
 * test of another kind must pool that kind before it fires. A test takes a prepared shot, changes
 * a few of its fields and hands it over, after which the projectile moves on only while the world
 * is stepped. Unless a test sets the damage, a hit costs 10 of a dummy's 100 health.
 */
#include "agents/explosions/CExplosionGrenade.h"
#include "agents/projectiles/CProjectileAutoRocket.h"
#include "agents/projectiles/CProjectileBalistics.h"
#include "agents/projectiles/CProjectileBouncingBall.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "agents/projectiles/CProjectileKinetic.h"
#include "agents/projectiles/CProjectileKineticOnPath.h"
#include "agents/projectiles/CProjectileSin.h"
#include "agents/projectiles/CProjectileTomahawk.h"
#include "platform/maths/Random.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/Sound.h"
#include "tests/agents/BattleFixture.h"

constexpr EProjectileId bullet = EProjectileId::ProjectileRed;

class ProjectileTest : public BattleFixture {
protected:
    ProjectileTest() { PoolShot<CProjectilePlayer>(bullet, {{"radius", 0.25f}}); }
    // Health is rounded to whole numbers, because repeated percentage cuts leave fractions that
    // could not be compared exactly.
    std::vector<int> Healths(const std::vector<CDummy*>& dummies) {
        std::vector<int> healths;
        for (CDummy* dummy : dummies)
            healths.push_back(RoundHalfEven(dummy->Health()));
        return healths;
    }
    using Numbers = std::vector<int>;
};

TEST_F(ProjectileTest, PiercesALimitedNumberWithLessDamageEach) {
    CDummy& shooter = Dummy({0, 0, 2});
    std::vector<CDummy*> row{&Dummy({0, 0, 6}), &Dummy({0, 0, 8}), &Dummy({0, 0, 10}), &Dummy({0, 0, 12})};
    SShot shot = Shot(bullet, &shooter);
    shot.damage = 100;
    shot.avaliblePiercings = 2;
    int gone = 0;
    shot.onDestroy = [&gone](IProjectile&) { gone++; };
    row[0]->SetHealth(100, true, false);
    manager.FireProjectileKineticInDir(shot);
    world.Run(2);
    // Two piercings make three hits, so the fourth dummy is untouched. The losses fit a damage
    // that keeps 45 % with each body: 100, then 45, then 20.25, which leaves 79.75 and rounds to
    // 80.
    EXPECT_EQ(Healths(row), (Numbers{0, 55, 80, 100}));
    EXPECT_EQ(shooter.Health(), 100);
    // The callback comes once for the whole flight, not once for each body hit.
    EXPECT_EQ(gone, 1);
    EXPECT_TRUE(manager.Projectiles().empty());
}

TEST_F(ProjectileTest, ReusedProjectilesForgetEarlierHits) {
    CDummy& dummy = Dummy({0, 0, 5});
    SShot piercing = Shot(bullet);
    // With piercings to spare the first shot flies on through the dummy, and four seconds let it
    // end, so that the next shot can reuse the same object.
    piercing.avaliblePiercings = 9;
    manager.FireProjectileKineticInDir(piercing);
    world.Run(4);
    ASSERT_EQ(dummy.Health(), 90);
    CDummy& behind = Dummy({0, 0, 7});
    // An enemy within the skipped distance is hit immediately, and only once.
    SShot next = Shot(bullet);
    next.traveledDistanceToShow = 4;
    manager.FireProjectileKineticInDir(next);
    // No step has run since the shot was fired, so this damage must have been done inside the fire
    // call itself.
    EXPECT_EQ(dummy.Health(), 80);
    world.Run(1);
    EXPECT_EQ(dummy.Health(), 80);
    // This shot has no piercings and ends in the first dummy, so the one behind keeps its full
    // health.
    EXPECT_EQ(behind.Health(), 100);
}

TEST_F(ProjectileTest, StopsAtAWallOrBouncesOffIt) {
    CDummy& behind = Dummy({0, 0, 14});
    CDummy& beside = Dummy({4.5f, 0, 6});
    Wall({0, 1, 11}, {20, 2, 1});
    SShot shot = Shot(bullet, &Dummy({-2, 0, 1}));
    shot.startPosition = {-2, 1, 2};
    // The near face of the wall is at z 11 - 0.5 = 10.5. From z 2 that is 8.5 forward and 4.25
    // sideways, hence x 2.25, and the 4.5 back to z 6 add another 2.25.
    shot.dir = {0.5f, 0, 1}; // to the wall at x 2.25, and back through x 4.5, z 6
    manager.FireProjectileKineticInDir(shot);
    world.Run(0.1f);
    ASSERT_EQ(manager.Projectiles().size(), 1u);
    // The reference is taken in flight, because the manager's list no longer holds the projectile
    // once it has ended, while its last position is still needed.
    Ref<CProjectileBase> flying = manager.Projectiles()[0];
    world.Run(2);
    EXPECT_LT(flying->CurrentPosition().z, 10.5f);
    EXPECT_EQ(Healths({&behind, &beside}), (Numbers{100, 100}));

    shot.possibleBouncesCount = 1;
    manager.FireProjectileKineticInDir(shot);
    world.Run(2);
    EXPECT_EQ(Healths({&behind, &beside}), (Numbers{100, 93})); // each bounce costs 30 % of the damage
}

TEST_F(ProjectileTest, ImpactsMakeASound) {
    Sound::LoadBank("SB_Main");
    world.Set(*Dummy({0, 0, 8}).Get<CHitzoneAgent>(), {{"doHitEffects", true}});
    Wall({5, 1, 8}, {2, 2, 1});
    // Three lanes: a dummy at x 0, a wall at x 5 and nothing at x 10, where silence is expected.
    for (float x : {0.0f, 5.0f, 10.0f}) {
        SShot shot = Shot(bullet);
        shot.startPosition.x = x;
        manager.FireProjectileKineticInDir(shot);
        // A sound may have no object to play on, so that is tested before its position is read.
        // The place is the wall's near face, 8 - 0.5 = 7.5.
        auto isThere = [x](const PlayingSound& one) {
            return one.on && Distance(one.on->GetTransform().Position(), {x, 1, 7.5f}) < 1;
        };
        bool isHeard = false;
        // The list is searched after every step, because a short sound may already be over when
        // the second ends.
        for (int i = 0; i < 60; i++) {
            world.Step();
            isHeard |= std::ranges::any_of(PlayingSounds::All(), isThere);
        }
        EXPECT_EQ(isHeard, x < 10) << x; // nothing to hit there
    }
}

TEST_F(ProjectileTest, BouncesStayInsideACorner) {
    Wall({0, 1, 10}, {20, 2, 1});
    Wall({5, 1, 0}, {1, 2, 20});
    // The inner faces are at x 4.5 and z 9.5. The shot starts 5 before the back wall, so it gets
    // there at x + 2: for 2 that is 4, and the back wall comes first; for 3 it would be 5, so the
    // side wall comes first.
    for (float x : {2.0f, 2.49f, 2.5f, 2.51f, 3.0f}) {
        SShot shot = Shot(bullet);
        shot.startPosition = {x - 3, 1, 4.5f};
        shot.dir = {1, 0, 1}; // 2.5 hits both walls at once
        shot.possibleBouncesCount = 2;
        // The limited range makes sure that the projectile ends, and the loop below runs until it
        // does.
        shot.projectileMaxTravelDistance = 12;
        manager.FireProjectileKineticInDir(shot);
        while (!manager.Projectiles().empty()) {
            Vec3 position = manager.Projectiles()[0]->CurrentPosition();
            ASSERT_LT(position.x, 4.5f) << x;
            ASSERT_LT(position.z, 9.5f) << x;
            world.Step();
        }
    }
}

TEST_F(ProjectileTest, DelayedShotsNeedALivingShooter) {
    CDummy &first = Dummy({5, 0, 2}), &second = Dummy({7, 0, 2}), &third = Dummy({9, 0, 2});
    std::string left;
    auto order = [&](CAgent* owner, float delay, bool evenDead, char name) {
        SShot shot = Shot(bullet, owner);
        shot.delay = delay;
        shot.ejectProjectileIfShooterIsDead = evenDead;
        shot.onFireStart = [&left, name] { left += name; };
        manager.FireProjectileKineticInDir(shot);
    };
    // First dies, so its delayed b is dropped, while a was fired at once. Second dies too, but c
    // is allowed even then. Third is destroyed rather than killed, and d is still fired.
    order(&first, 0, false, 'a');
    order(&first, 0.3f, false, 'b');
    order(&second, 0.3f, true, 'c');
    order(&third, 0.3f, false, 'd');
    EXPECT_EQ(left, "a");
    first.SetHealth(0, true, false);
    second.SetHealth(0, true, false);
    Destroy(&third.GetObject());
    // The delay is 0.3 seconds, so nothing may happen by 0.25, and everything that is left must
    // come by 0.35.
    world.Run(0.25f);
    EXPECT_EQ(left, "a");
    world.Run(0.1f);
    EXPECT_EQ(left, "adc"); // the newest first
}

// Then no further markers appear, but the other delayed shots are still fired.
TEST_F(ProjectileTest, ShotsMayEndTheFightWhileFiring) {
    PoolShot<CProjectileEnemy>(EProjectileId::Rocket);
    CDummy& last = Dummy({0, 0, 9});
    SShot falling = Shot(EProjectileId::Rocket, &last);
    // The markers are due after 0.4 seconds, later than both bullets, so they are still waiting
    // when everything is disabled at 0.1 and again at 0.3.
    falling.markerDisplayDelay = 0.4f;
    for (int i = 0; i < 3; i++)
        manager.FireProjectileMortarDown(falling);
    int fired = 0;
    for (float delay : {0.1f, 0.3f}) {
        SShot shot = Shot(bullet);
        shot.delay = delay;
        // This runs while the manager is working through its delayed shots, so disabling
        // everything here must neither upset that work nor drop the second bullet.
        shot.onFireStart = [&] {
            fired++;
            last.SetHealth(0, true, false);
            manager.DisableAll();
        };
        manager.FireProjectileKineticInDir(shot);
    }
    world.Run(0.5f);
    EXPECT_EQ(fired, 2);
}

TEST_F(ProjectileTest, ExplodesAtTheEndOfItsRange) {
    Pool<CPoolIdExplosions, CExplosionGrenade>(pools.explosion, EExplosionId::Grenade);
    CDummy &near = Dummy({1, 0, 8}), &far = Dummy({4, 0, 8});
    SShot shot = Shot(bullet);
    shot.projectileMaxTravelDistance = 6;
    shot.damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies();
    shot.explosionData = SProjectileExplosionData{.explosionRadius = 2, .explosionId = EExplosionId::Grenade};
    // At x -1 the shot passes the near dummy 2 units to its side, so only the blast can hurt it.
    // The far one is 5 units to the side, beyond the radius of 2.
    shot.startPosition.x = -1;
    manager.FireProjectileKineticInDir(shot);
    world.Run(1);
    EXPECT_EQ(Healths({&near, &far}), (Numbers{90, 100}));
}

TEST_F(ProjectileTest, ThrownBombsLandOnTheirTarget) {
    PoolShot<CProjectileBalistics>(EProjectileId::GrenadeStick, {{"canDoColisionsDamage", false}});
    Ground();
    // Each speed is thrown at three frame rates, because the landing point must depend on neither.
    for (float speed : {0.7f, 1.0f, 2.0f})
        for (int rate : {20, 60, 144}) {
            SShot shot = Shot(EProjectileId::GrenadeStick);
            shot.startPosition.y = 2.5f; // thrown from above
            // The target's height of 1 is the surface of the ground, so the bomb comes to rest
            // there and not above or below it.
            shot.targetPos = {3, 1, 14};
            shot.projectileSpeed = speed;
            Vec3 end;
            // The end is noted when the bomb is destroyed, as that is the last moment at which its
            // position surely belongs to this throw.
            shot.onDestroy = [&end](IProjectile& thrown) {
                end = dynamic_cast<CProjectileBase&>(thrown).CurrentPosition();
            };
            manager.FireProjectileBalistics(shot);
            // Four seconds at each rate: 80 steps at 20 frames a second, 576 at 144.
            for (int i = 0; i < rate * 4; i++)
                world.Step(1.0f / static_cast<float>(rate));
            EXPECT_LT(Distance(end, shot.targetPos), 0.2f) << speed << " " << rate;
        }
}

TEST_F(ProjectileTest, TomahawkHitsInBothDirections) {
    PoolShot<CProjectileTomahawk>(EProjectileId::Tomahawk, {{"radius", 0.3f}});
    CDummy &thrower = Dummy({0, 0, 1}), &victim = Dummy({0, 0, 6});
    Wall({0, 1, 11}, {20, 2, 1});
    SShot shot = Shot(EProjectileId::Tomahawk, &thrower);
    // Without piercings it would end in the victim on the way out and could not hit again on the
    // way back.
    shot.avaliblePiercings = 9;
    manager.FireProjectileKineticInDir(shot);
    world.Run(3);
    // 10 on the way out and 7 on the way back leave 100 - 17 = 83.
    EXPECT_EQ(victim.Health(), 83); // the second hit does 30 % less damage
    EXPECT_TRUE(manager.Projectiles().empty());
}

TEST_F(ProjectileTest, RocketsReachTheirTarget) {
    PoolShot<CProjectileAutoRocket>(EProjectileId::AutoRocket, {{"radius", 0.3f}});
    // The target stands 9 units beside the line of fire, so a rocket that does not turn misses it.
    CDummy& target = Dummy({9, 0, 14});
    SShot shot = Shot(EProjectileId::AutoRocket);
    shot.targetAgent = &target;
    manager.FireProjectileAutoRocket(shot);
    world.Run(2.5f);
    EXPECT_EQ(target.Health(), 90);
}

TEST_F(ProjectileTest, FollowsSineWavesAndPaths) {
    PoolShot<CProjectileSin>(EProjectileId::SlimeSinPurple);
    PoolShot<CProjectileKineticOnPath>(EProjectileId::Spikes);
    SShot wave = Shot(EProjectileId::SlimeSinPurple);
    wave.sinData = SProjectileSin{.sinAplytude = 2, .sinFrequention = pi}; // a period of two seconds
    manager.FireProjectileKineticSinInDir(wave);
    SShot path = Shot(EProjectileId::Spikes);
    path.path = {{0, 1, 6}, {4, 1, 6}, {4, 1, 9}}; // the last point only sets the direction
    manager.FireProjectileKineticOnPath(path);
    // The manager lists the projectiles in the order of firing, so the first is the wave and the
    // second the one on the path.
    Ref<CProjectileBase> swinging = manager.Projectiles()[0], led = manager.Projectiles()[1];
    world.Run(0.5f);
    // After half a second the sine of pi * 0.5 is 1, which gives the full swing of 2. After 1.5
    // seconds it is -1, hence -2 further down.
    EXPECT_NEAR(swinging->CurrentPosition().x, 2, 0.1f);
    EXPECT_NEAR(led->CurrentPosition().z, 6, 0.2f);
    world.Run(1);
    EXPECT_NEAR(swinging->CurrentPosition().x, -2, 0.1f);
    EXPECT_NEAR(led->CurrentPosition().x, 4, 0.1f);
    // It has turned at the second point and gone past z 9 without stopping at the last one.
    EXPECT_GT(led->CurrentPosition().z, 11);
}

TEST_F(ProjectileTest, BallsBounceShorterEachTime) {
    PoolShot<CProjectileBouncingBall>(EProjectileId::GrenadeSuperItem);
    Ground();
    SShot shot = Shot(EProjectileId::GrenadeSuperItem);
    shot.projectileSpeed = 1;
    manager.FireProjectileBouncingBall(shot);
    Ref<CProjectileBase> ball = manager.Projectiles()[0];
    // The first entry is the place of the throw, so four entries stand for three bounces.
    std::vector<float> landings{ball->CurrentPosition().z};
    float lastUp = 1;
    // The limit of 600 steps ends the loop even if the ball never comes up again.
    for (int i = 0; i < 600 && ball->IsActive() && landings.size() < 4; i++) {
        world.Step();
        float up = ball->Direction().y;
        // A landing is the step in which the flight turns from down to up. As lastUp begins at 1,
        // the throw itself is not counted.
        if (up > 0 && lastUp < 0)
            landings.push_back(ball->CurrentPosition().z);
        lastUp = up;
    }
    ASSERT_EQ(landings.size(), 4u);
    // Each hop is a tenth shorter than the one before: about 10, 9 and 8.1 units.
    for (size_t i = 1; i < landings.size(); i++)
        EXPECT_NEAR(landings[i] - landings[i - 1], 10 * std::pow(0.9f, static_cast<float>(i - 1)), 0.6f) << i;
}
