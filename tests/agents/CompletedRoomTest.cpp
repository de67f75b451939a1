/*
 * Checks what a completed room still lets fire: a kinetic shot requested afterwards is dropped
 * without its onFireStart call, a mortar shot starts at once, and a delayed kinetic shot requested
 * earlier still starts.
 */
#include "battle/rooms/CRoomControllerBase.h"
#include "tests/agents/HeroFixture.h"

class CompletedRoomTest : public HeroFixture {};

TEST_F(CompletedRoomTest, OnlyMortarsFireInACompletedRoom) {
    Open();
    int fired = 0;
    SShot shot{.projectileId = EProjectileId::RocketWithMarker,
               .projectileSpeed = 10,
               .startPosition = {5, 20, 20},
               .dir = {0, 0, 1},
               .targetPos = {5, 0, 20},
               .onFireStart = [&fired] { fired++; }};
    CProjectilesManager& manager = *battle->ProjectilesManager;
    SShot late = shot;
    late.delay = 0.3f;
    manager.FireProjectileKineticInDir(late); // requested before the room was completed
    battle->LevelController->CurrentRoom->SetCompleted(true, false);
    manager.FireProjectileKineticInDir(shot);
    EXPECT_EQ(fired, 0);
    EXPECT_EQ(Shots(), 0u);
    manager.FireProjectileMortarDown(shot);
    EXPECT_EQ(fired, 1);
    // Outlasts the late shot's delay of 0.3 s. Its copied callback raises the same counter.
    world.Run(0.4f);
    EXPECT_EQ(fired, 2);
    EXPECT_EQ(Shots(), 2u);
}
