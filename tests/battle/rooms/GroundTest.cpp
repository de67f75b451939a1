/*
 * Covers water on the floor of a room, first as a plain question to the floor plan and then in a
 * loaded scene with navigation and physics. Each check is repeated for the mirrored room, where x
 * changes its sign and z stays. The scene test finds a path over the brook, looks where it
 * crosses, and then casts rays over the bank.
 */
#include "battle/CObjectLayer.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "battle/rooms/builder/FloorTiles.h"
#include "platform/navigation/Navigation.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

// The x at which a path crosses this line.
static float CrossingAt(float z, const std::vector<Vec3>& corners) {
    // Looks only at stretches that lead towards greater z. From (4, 16) to (8, 20) the line z = 19
    // is crossed at three quarters of the way, x = 7.
    for (size_t i = 1; i < corners.size(); i++)
        if (corners[i - 1].z <= z && corners[i].z >= z)
            return Lerp(corners[i - 1].x, corners[i].x, (z - corners[i - 1].z) / (corners[i].z - corners[i - 1].z));
    // NAN fails EXPECT_NEAR, so a path that doesn't cross the line can't pass by accident.
    return NAN;
}

TEST(Ground, FindsWaterAroundAPosition) {
    for (bool isMirrored : {false, true}) {
        const FloorTiles ground({"2 ............", "2 ww..........", "3 ............"}, isMirrored);
        const float side = isMirrored ? -1.0f : 1.0f;
        // The position at x = -7.5 is dry itself but has water within 1, so the second number
        // widens the question from a point to its surroundings.
        const struct {
            Vec3 position;
            float around;
            bool isDry;
        } cases[] = {{{-10, 0, 7}, 0, false},  {{10, 0, 7}, 0, true},     {{-10, 0, 2}, 0, true},
                     {{-7.5f, 0, 7}, 0, true}, {{-7.5f, 0, 7}, 1, false}, {{-10, 0, 4.5f}, 1, false}};
        for (const auto& one : cases)
            EXPECT_EQ(ground.IsDry({side * one.position.x, 0, one.position.z}, one.around), one.isDry)
                << one.position.x << ", " << one.position.z;
    }
}

TEST(Ground, WaterBlocksOnlyWalkingAndBridgesCrossIt) {
    TestWorld world;
    Scenes::Load("rooms/brook");
    world.Step();
    auto rooms = Find::All<CRoomControllerFight>();
    ASSERT_EQ(rooms.size(), 2u);
    constexpr float middleOfBrook = 19, bridge = 8, halfBridge = 2;
    for (float side : {1.0f, -1.0f}) { // the bridge of the mirrored room is on the other side
        const Vec3 room = rooms[side > 0 ? 0 : 1]->GetTransform().Position();
        // Start and goal lie at x = 5. Walking straight on would miss the middle of the bridge at
        // 8 by 3, more than the 2 allowed, so the path has to make a detour.
        std::vector<Vec3> path{room + Vec3{side * 5, 0, 14}};
        ASSERT_TRUE(Navigation::FindPath(path[0], room + Vec3{side * 5, 0, 24}, Navigation::All, path));
        EXPECT_NEAR(CrossingAt(room.z + middleOfBrook, path), room.x + side * bridge, halfBridge);

        Vec3 bank = room + Vec3{side * 2, 0, 15}, ahead{0, 0, 1};
        LayerMask water = LayerMask::Of(CObjectLayer::Water());
        // At x = 2, away from the bridge, a ray close to the ground hits the water, while one at a
        // height of 1 meets neither water nor walls.
        EXPECT_TRUE(Physics::Ray(bank + Vec3{0, 0.3f, 0}, ahead, 6, water));
        EXPECT_FALSE(Physics::Ray(bank + Vec3{0, 1, 0}, ahead, 6, water | CObjectLayerMask::StaticGeometry()));
    }
}
