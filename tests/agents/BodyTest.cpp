/*
 * Checks how bodies are put together, move and show damage. The first test merges small hand-made
 * meshes; most others open a battle with one enemy, give it actions or damage, let the world run
 * and read the result from the animator's height, the driver's forward direction or the look of
 * the figure. EnemyBody::Open must come first in its tests, since it fills the pointers that they
 * read. The fall direction is also checked alone, with walls in a world of its own for each case.
 */
#include "agents/FallDirection.h"
#include "agents/actions/CAgentActionJumpAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/animation/CAnimatorControllerEnemy.h"
#include "agents/animation/CChampoionSkin.h"
#include "agents/animation/CMeshCombiner.h"
#include "engine/CUtils.h"
#include "platform/animation/Animator.h"
#include "platform/render/Figure.h"
#include "platform/render/VolumeLooks.h"
#include "tests/agents/HeroFixture.h"
#include "tests/agents/Walls.h"
#include "tests/ai/EnemyFixture.h"

// A skinned mesh with one triangle, which follows one bone.
static SkinRenderer& Skin(TestWorld& world, std::initializer_list<const char*> bones, uint8_t onBone) {
    // The bones become children of the skin, and all three vertices follow the bone with index
    // onBone at full weight. With an empty list there are no bones or rest poses, so such a mesh
    // suits only the stiff kind that is bound to another skin's bone.
    auto& skin = world.Spawn<SkinRenderer>();
    std::vector<Ref<Transform>> made;
    for (const char* name : bones)
        made.push_back(&SceneObject::Create(name, &skin.GetTransform()).GetTransform());
    auto* mesh = new Mesh;
    mesh->positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}};
    mesh->indices = {0, 1, 2};
    mesh->weights.assign(3, {.bones = {onBone}, .weights = {1}});
    mesh->restPoses.resize(made.size());
    skin.SetBones(made);
    skin.SetMesh(mesh);
    return skin;
}

TEST(Clothes, FollowTheBonesOfTheBody) {
    TestWorld world;
    SkinRenderer& body = Skin(world, {"Hips", "Body", "Head"}, 0);
    SkinRenderer& vest = Skin(world, {"Head", "Body"}, 1); // in another order
    SkinRenderer& badge = Skin(world, {}, 0);
    // The badge hangs on this bone, so its vertices must be moved up by 2 in the combined mesh.
    body.Bones()[2]->SetLocalPosition({0, 2, 0});
    CMeshCombiner::SMeshToBind stiff{&badge, body.Bones()[2].Get()};
    SkinRenderer* skinned[] = {&vest};
    // Vertices are laid out as body 0 to 2, vest 3 to 5 and badge 6 to 8, which is why the checks
    // below look at 0, 3 and 6. The body receives the combined mesh and keeps its three bones:
    // clothes bring in none of their own.
    Mesh* whole = CMeshCombiner::CombineMeshes(body, std::span(&stiff, 1), skinned);

    ASSERT_EQ(whole->positions.size(), 9u);
    EXPECT_EQ(body.GetMesh(), whole);
    EXPECT_EQ(whole->restPoses.size(), 3u);
    EXPECT_EQ(whole->weights[0].bones[0], 0);
    EXPECT_EQ(whole->weights[3].bones[0], 1);
    EXPECT_EQ(whole->weights[6].bones[0], 2);
    EXPECT_EQ(whole->positions[6], (Vec3{0, 2, 0})); // at its bone's position

    // Bones are matched by name, so clothes with a bone that the body lacks are refused with an
    // exception instead of being bound to a wrong one.
    SkinRenderer& strange = Skin(world, {"Wing"}, 0);
    SkinRenderer* wrong[] = {&strange};
    EXPECT_THROW(CMeshCombiner::CombineMeshes(body, {}, wrong), KeyNotFound);
}

class EnemyBody : public HeroFixture {
protected:
    // Hides the base version and extends it with one enemy at z = 20. Both pointers below are null
    // until it has run.
    CAgentEnemy& Open() {
        HeroFixture::Open();
        CAgentEnemy& enemy = Enemy({0, 0, 20});
        driver = dynamic_cast<CAnimatorControllerEnemy*>(enemy.AnimController());
        animator = driver->InChildren<Animator>();
        return enemy;
    }
    CAnimatorControllerEnemy* driver = nullptr;
    Animator* animator = nullptr;
};

TEST_F(EnemyBody, LeapsInAnArc) {
    CAgentEnemy& enemy = Open();
    // Moves the enemy by hand, so the height is read as a function of its place on the way and not
    // of the time passed.
    auto height = [&](float z) {
        enemy.GetTransform().SetPosition({0, 0, z});
        world.Step(); // the position is updated a frame later
        world.Step();
        return animator->GetTransform().LocalPosition().y;
    };
    // The leap covers the 12 units between z = 20 and z = 32, and the height follows 8 * sin(pi *
    // progress). At 26 the progress is 1/2, which gives 8; at 31 it is 11/12, and sin(11 pi / 12)
    // = sin(pi / 12) gives about 2.07.
    auto* jump = CAgentActionJumpAi::Get(&enemy, {0, 0, 32}, {0, 0, 20}, 1);
    enemy.AgentActionHandler.Add(jump);
    EXPECT_NEAR(height(20), 0, 0.3f);
    EXPECT_NEAR(height(26), 8, 0.1f); // the maximum
    EXPECT_NEAR(height(31), 8 * std::sin(pi / 12), 0.3f);
    // Once the action has ended, the same position no longer lifts the body.
    jump->SetSuccess();
    EXPECT_NEAR(height(26), 0, 0.1f);
}

TEST_F(EnemyBody, DropsWhenItDiesInALeap) {
    CAgentEnemy& enemy = Open();
    auto* jump = CAgentActionJumpAi::Get(&enemy, {0, 0, 32}, {0, 0, 20}, 24);
    enemy.AgentActionHandler.Add(jump);
    world.Run(0.25f);
    enemy.SetHealth(0, true, false);
    // Ending the jump brings a living enemy down, as LeapsInAnArc shows. A dead one must not snap
    // to the floor: it is still above 5 a frame later and needs up to 0.4 s to come down.
    jump->SetSuccess();
    world.Step(1 / 60.0f);
    EXPECT_GT(animator->GetTransform().LocalPosition().y, 5);
    world.Run(0.4f);
    EXPECT_LT(animator->GetTransform().LocalPosition().y, 0.02f);
}

TEST_F(EnemyBody, LandsThoughAWallStopsItsLeap) {
    CAgentEnemy& enemy = Open();
    // Halfway between the two ends, where the position alone would give the full height of 8.
    // Since the height must still sink below 3 within 0.49 s, it can't depend on the position
    // alone.
    enemy.GetTransform().SetPosition({0, 0, 26});
    enemy.AgentActionHandler.Add(CAgentActionJumpAi::Get(&enemy, {0, 0, 32}, {0, 0, 20}, 24));
    world.Run(0.49f);
    EXPECT_LT(animator->GetTransform().LocalPosition().y, 3); // of 8 at this position
}

TEST_F(EnemyBody, TurnsToItsTargetInTime) {
    CAgentEnemy& enemy = Open();
    auto* look = CAgentActionLookAtAi::Get(&enemy, enemy.Position() + Vec3{5, 0, 0}, 0.3f);
    enemy.AgentActionHandler.Add(look);
    world.Run(0.6f);
    // An x of 0.95 means that the enemy faces within about 18 degrees of the target, which lies
    // straight along x.
    EXPECT_GT(driver->ForwardDir().x, 0.95f);
    look->SetSuccess();
    world.Run(0.5f);
    EXPECT_GT(driver->ForwardDir().x, 0.95f); // and keeps the direction
}

// Some states start a new look-at action in every frame. The enemy must turn as fast as with a single one.
TEST_F(EnemyBody, TurnsWithRepeatedLookAtActions) {
    CAgentEnemy& enemy = Open();
    // 72 frames of 1/144 s make 0.5 s, well over the 0.2 given to each action, so the turn has
    // ample time unless the repeated actions hold it back.
    for (int frame = 0; frame < 72; frame++) {
        enemy.AgentActionHandler.Add(CAgentActionLookAtAi::Get(&enemy, enemy.Position() + Vec3{5, 0, 0}, 0.2f));
        world.Step(1 / 144.0f);
    }
    EXPECT_GT(driver->ForwardDir().x, 0.95f);
}

TEST_F(EnemyBody, GivesWayToImpactsUnlessFrozen) {
    CAgentEnemy& enemy = Open();
    const Figure& body = *animator->Get<Figure>();
    STestShot shot;
    shot.direction = {1, 0, 0};
    // Calls the enemy's hit handler directly with its first hit zone; no projectile flies. The
    // shot's direction along x is what the lean must follow.
    auto hit = [&] { enemy.OnHitZoneHit(shot, *enemy.HitZones()[0], {}); };
    hit();
    EXPECT_GT(LookOf(body).lean.x, 0.1f);
    EXPECT_GT(LookOf(body).flash, 0);
    world.Run(0.3f);
    EXPECT_EQ(LookOf(body).lean, Vec2());
    // Health lost without a hit has no direction, so the body flashes but must not lean.
    enemy.SetHealth(enemy.Health() - 1, true, false); // like fire and poison
    EXPECT_EQ(LookOf(body).lean, Vec2());
    EXPECT_GT(LookOf(body).flash, 0);
    // The lean was back at zero before this, so a value other than zero below could come only from
    // the hit on the frozen enemy.
    enemy.SetFreeze(1, false);
    hit();
    EXPECT_EQ(LookOf(body).lean, Vec2());
}

TEST_F(EnemyBody, FallsBesideAWall) {
    CAgentEnemy& enemy = Open();
    auto* look = CAgentActionLookAtAi::Get(&enemy, enemy.Position() + Vec3{5, 0, 0}, 0.3f);
    enemy.AgentActionHandler.Add(look);
    world.Run(0.1f);
    look->SetSuccess(); // he is still turning
    const Vec3 ahead = driver->ForwardDir();
    // The wall stands behind his back, where he would lie if he fell without turning. It is placed
    // by the direction he has in the middle of his turn.
    Wall(enemy.Position() - ahead * 2, {2, 4, 2});
    enemy.SetHealth(0, true, false);
    world.Step(1 / 60.0f);
    // A product above 0.9 allows about 26 degrees in the first frame, so he can't jump to the new
    // direction. Half a second later he must have turned by more than 37 degrees, and after that
    // he must hold still: the unfinished look-at turn may not go on.
    EXPECT_GT(Dot(driver->ForwardDir(), ahead), 0.9f); // he turns while he falls
    world.Run(0.5f);
    const Vec3 chosen = driver->ForwardDir();
    EXPECT_LT(Dot(chosen, ahead), 0.8f);
    world.Run(0.5f);
    EXPECT_GT(Dot(driver->ForwardDir(), chosen), 0.999f);
}

TEST(FallDirection, LetsWallsHideLittleOfTheBody) {
    constexpr Vec3 ahead{0, 2, 2}, behind{0, 2, -2}, size{9, 4, 2}; // of walls; their surfaces are 1 away from the feet
    struct SCase {
        const char* figure;
        std::vector<Vec3> walls;
        // Both bounds are inclusive. For a unit direction, values from -0.2 to 0.2 mean sideways,
        // within about 12 degrees.
        float least, most; // z of the direction; 1: ahead
    };
    for (const SCase& one : {
             SCase{"ZombieNormal", {ahead}, 1, 1}, // on his back, away from the wall
             SCase{"ZombieNormal", {behind}, -1, 0.8f},
             SCase{"ZombieRat", {ahead}, -0.2f, 0.2f}, // as long in front as behind
             SCase{"ZombieNormal", {ahead, behind}, -0.2f, 0.2f},
         }) {
        // A fresh world for each case, so that the walls of one case don't stand in the next.
        TestWorld world;
        for (Vec3 wall : one.walls)
            Wall(wall, size);
        auto& body = world.Spawn<Figure>();
        body.SetRecipe(one.figure);
        const float z = FallDirection(body, {}, {0, 0, 1}).z;
        EXPECT_GE(z, one.least - 0.01f) << one.figure << " between " << one.walls.size();
        EXPECT_LE(z, one.most + 0.01f) << one.figure << " between " << one.walls.size();
    }
}

TEST_F(EnemyBody, DarkensWhenDead) {
    CAgentEnemy& enemy = Open();
    const Figure& body = *animator->Get<Figure>();
    enemy.SetHealth(0, true, false);
    // The tint starts from nothing at the moment of death and builds up over the following frames.
    // The body darkens but doesn't dissolve in that time.
    EXPECT_EQ(LookOf(body).tint.a, 0);
    world.Run(0.6f);
    EXPECT_GT(LookOf(body).tint.a, 100);
    EXPECT_EQ(LookOf(body).dissolved, 0);
}

TEST_F(HeroFixture, HeroTurnsRedWhenHit) {
    Open();
    const Renderer& skin = *hero->InChildren<CChampoionSkin>()->Rend();
    EXPECT_EQ(LookOf(skin).tint.a, 0);
    hero->SetHealth(hero->Health() - 1, true, false);
    // Unlike the darkening of a dead enemy, this tint is there at once, even for one point of
    // health, and is gone within 0.3 s.
    EXPECT_GT(LookOf(skin).tint.a, 100);
    world.Run(0.3f);
    EXPECT_EQ(LookOf(skin).tint.a, 0);
}

class ThrowerHand : public EnemyFixture {};

TEST_F(ThrowerHand, IsEmptyUntilTheNextBomb) {
    Put({0, 0, 10});
    CAgentEnemy* thrower = Spawn(EAiId::ThrowerGrenade, {0, 0, 22});
    auto* bomb = CUtils::FindChild<Transform>(&thrower->GetTransform(), "Held");
    ASSERT_TRUE(bomb);
    // The first projectile marks the moment of the throw. The held bomb must be hidden 0.1 s later
    // and visible again 0.8 s after the throw.
    world.WaitFor([] { return !CurrentBattle::Projectiles()->Projectiles().empty(); });
    world.Run(0.1f);
    EXPECT_FALSE(bomb->GetObject().IsActive());
    world.Run(0.7f);
    EXPECT_TRUE(bomb->GetObject().IsActive());
}
