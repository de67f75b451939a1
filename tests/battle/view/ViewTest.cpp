/*
 * Checks what the player sees of a battle: how the camera follows, frames and stays within a room,
 * how shadows are shaped and vanish, and how aiming lines bounce. The tests are independent; those
 * that need a scene build their own TestWorld, and the camera tests build a new one for each case
 * so that no position carries over. Expected positions follow from the sizes given in the test, so
 * the two must be changed together.
 */
#include "battle/grid/CRoomGrid.h"
#include "battle/view/CCameraBorder.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "battle/view/ShadowQuads.h"
#include "platform/content/Content.h"
#include "platform/device/Device.h"
#include "platform/physics/BoxCollider.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/render/Line.h"
#include "platform/scene/Find.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

TEST(BattleCamera, FollowsTheHeroEquallyAtEveryFrameRate) {
    for (float rate : {30.0f, 60.0f, 144.0f}) {
        TestWorld world;
        auto& eye = world.Spawn<Camera>();
        eye.GetTransform().SetPosition({0, 79, -45.6f});
        auto& rig = world.Spawn<CCameraController>({{"cam", &eye}, {"camFrustrumWidth", 27.5f}, {"camSmooth", 5.0f}});
        // Any component would do for the hero, as the rig just follows a transform.
        auto& hero = world.Spawn<Camera>().GetTransform();
        rig.Init();
        rig.SetTarget(&hero);
        // The hero walks at 8 units a second for two seconds, whatever the frame rate. The camera
        // may then trail by 1.25 to 1.75 at each rate.
        for (float z = 0; z < 16; z += 8 / rate) {
            hero.SetPosition({0, 0, z});
            world.Step(1 / rate);
        }
        EXPECT_NEAR(hero.Position().z - rig.Position().z, 1.5f, 0.25f) << rate;
        // Once he stands still, the camera has 0.6 s to close the gap, which is 87 steps at 144
        // frames a second. It must not swing back on the way.
        for (int i = 0; i < rate * 0.6f; i++) {
            float before = rig.Position().z;
            world.Step(1 / rate);
            EXPECT_GE(rig.Position().z, before);
        }
        EXPECT_NEAR(rig.Position().z, hero.Position().z, 0.1f) << rate;
        hero.SetPosition({5, 0, 90});
        // No step follows the teleport, so the rig has to jump at once instead of gliding across
        // the room.
        rig.OnTeleport();
        EXPECT_EQ(rig.Position(), hero.Position());
    }
}

TEST(BattleCamera, ShowsTheEntranceOnEveryScreen) {
    for (const Vec2 screen : {Vec2{1440, 3360}, Vec2{1080, 1920}, Vec2{1536, 2048}, Vec2{1768, 2208}}) {
        TestWorld world;
        // The screen is chosen before the rig is created and initialised. The four differ in width
        // to height, from about 0.43 to 0.80.
        Device::Profile().screen = screen;
        auto& rig = *Instantiate(Content::Load<CCameraController>("battle/camera"));
        rig.Init();
        EXPECT_GT(rig.Camera()->ToViewport({0, 0, -7.5f}).y, 0.04f) << screen.x;
        EXPECT_LT(rig.Camera()->ToViewport({0, 0, 28}).y, 1) << screen.x; // the far end of most rooms
    }
}

TEST(BattleCamera, StaysInsideTheRoomsBorder) {
    struct Case {
        ERoomSizeY depth;
        float nearest, farthest; // z relative to the room's near edge
    };
    // The nearest point stays at 8 while the farthest moves with the depth: 18 more depth, from
    // _42 to _60, moves it from 20 to 38. At _30 both meet and the camera can't move along z.
    for (const Case& one : {Case{ERoomSizeY::_42, 8, 20}, Case{ERoomSizeY::_60, 8, 38}, Case{ERoomSizeY::_30, 8, 8}}) {
        TestWorld world;
        auto& room = world.Spawn<CRoomGrid>({{"gridSize", SGridNodeStatic{ERoomSizeX::_24, one.depth}}});
        room.GetTransform().SetPosition({60, 0, 100});
        room.Init();
        auto& border = *room.GetObject().Add<CCameraBorder>();
        border.Init();
        // Points beyond either side are pulled to x = 60, and the height of 3 is passed through.
        // For the first case z becomes 108 here and 120 below.
        EXPECT_EQ(border.Clamp({0, 3, 0}), Vec3(60, 3, 100 + one.nearest));
        EXPECT_EQ(border.Clamp({90, 3, 300}), Vec3(60, 3, 100 + one.farthest));
    }
}

TEST(ShadowQuads, AreSquareOnTheFloor) {
    Quad quad = ShadowQuads::Make({0.5f, 0.5f, 0}, 0.06f, 0.5f, 0.4f);
    // The corner lies 0.06 from the centre along a diagonal, which is 0.0424 on each axis; y is
    // then flattened by 0.4 to 0.0170. That gives about (0.4576, 0.4830).
    EXPECT_NEAR(quad[0].position.x, 0.5f - 0.06f * 0.7071f, 1e-5f);
    EXPECT_NEAR(quad[0].position.y, 0.5f - 0.06f * 0.7071f * 0.4f, 1e-5f);
    EXPECT_EQ(quad[2].coordinates, Vec2(1, 1));
    EXPECT_EQ(quad[2].color, (Color{0, 0, 0, 0.5f}));
}

TEST(FigureShadow, DisappearsWithItsFigure) {
    TestWorld world;
    for (auto& [recipe, pose] : {std::pair{"BossDevil", "away"}, {"BossDuna", "gone"}}) {
        auto& figure = world.Spawn<Figure>({{"recipe", recipe}});
        EXPECT_GT(figure.ShadowWidth(), 3) << recipe;
        // The width is read right after the pose is set, with no step in between.
        figure.Pose(pose);
        EXPECT_LT(figure.ShadowWidth(), 0.3f) << recipe;
    }
}

TEST(AimingLines, BounceOffWallsAndAreReused) {
    TestWorld world;
    for (float x : {-10.0f, 10.0f}) {
        auto& wall = world.Spawn<BoxCollider>({{"size", Vec3{2, 4, 60}}});
        wall.GetTransform().SetPosition({x, 0, 0});
    }
    auto& normal = world.Spawn<Line>();
    auto& blue = world.Spawn<Line>();
    auto& lines = world.Spawn<CLaserTrajectoryController>(
        {{"lineRendererTemplate", &normal}, {"lineRendererBlueTemplate", &blue}});
    lines.Init();
    auto shown = [] { return Find::All<Line>(); };
    int key = lines.DrawRay({0, 1, 0}, Normalized(Vec3{1, 0, 1}), 1, LayerMask::All(), ELaserLineType::Normal);
    // The two templates must not be counted as shown. This is an assertion because the next line
    // takes the first element.
    ASSERT_EQ(shown().size(), 1u);
    const Line& bounced = *shown()[0];
    EXPECT_EQ(bounced.Count(), 3);
    // The walls are 2 thick and centred on -10 and 10, so their inner faces are at -9 and 9. At 45
    // degrees the ray reaches x = 9 at z = 9, then crosses 18 units and arrives at x = -9 with z =
    // 27.
    EXPECT_NEAR(bounced.Point(1).x, 9, 0.01f);
    EXPECT_NEAR(bounced.Point(2).x, -9, 0.01f);
    EXPECT_NEAR(bounced.Point(2).z, 27, 0.05f);
    lines.ClearRay(key);
    // Clearing a key that is already cleared must do no harm.
    lines.ClearRay(key);
    EXPECT_TRUE(shown().empty());

    std::vector<int> keys;
    for (int i = 0; i < 5; i++)
        keys.push_back(lines.DrawRay({0, 1, 0}, {0, 0, 1}, 2, LayerMask::All(), ELaserLineType::Blue));
    for (const Line* line : shown()) {
        // Parallel to the walls the ray hits nothing and ends after 100 units. The points kept for
        // its two bounces collapse onto that end.
        EXPECT_EQ(line->Point(1), Vec3(0, 1, 100));
        EXPECT_EQ(line->Point(3), Vec3(0, 1, 100));
    }
    EXPECT_EQ(shown().size(), 5u);
    for (int one : keys)
        lines.ClearRay(one);
    EXPECT_TRUE(shown().empty());
}
