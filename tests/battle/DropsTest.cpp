#include "battle/CGameController.h"
#include "battle/drops/CFollowPlayerItem.h"
#include "tests/TestWorld.h"

// Pools outlive a battle, and what was on its way to the hero waits there for its end.
TEST(Drops, FlyToNobodyWhenTheBattleIsOver) {
    TestWorld world;
    auto& drop = world.Spawn<CFollowPlayerItem>();
    drop.PlaceAt({1, 0, 2}, nullptr);
    world.Run(2);
    EXPECT_EQ(drop.Position(), Vec3(1, 0, 2));
    EXPECT_TRUE(CGameController::IsNull());
}
