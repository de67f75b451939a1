#include "battle/CGameController.h"
#include "battle/drops/CFollowPlayerItem.h"
#include "tests/TestWorld.h"

// Pools live longer than a battle, and so may a drop that was still flying.
TEST(Drops, DontMoveAfterTheBattle) {
    TestWorld world;
    auto& drop = world.Spawn<CFollowPlayerItem>();
    drop.PlaceAt({1, 0, 2}, nullptr);
    world.Run(2);
    EXPECT_EQ(drop.Position(), Vec3(1, 0, 2));
    EXPECT_TRUE(CGameController::IsNull());
}
