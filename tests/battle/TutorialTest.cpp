/*
 * Plays the start of the tutorial in simulated time: the intro, a walking room, then a first fight
 * in which touching an enemy costs no health. The steps build on each other, so their order and
 * run times matter. A second test checks which frames count towards the average rate.
 */
#include "ai/CAgentEnemy.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/Battle.h"
#include "battle/CTutorialIngameController.h"
#include "hud/CUiHud.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "tests/battle/FirstRunFixture.h"

class Tutorial : public FirstRunFixture {
protected:
    void SetUp() override { Open("tutorial"); }
    // Throws std::bad_cast if the open level has another controller.
    static CTutorialIngameController& Controller() { return dynamic_cast<CTutorialIngameController&>(Level()); }
};

TEST_F(Tutorial, StartsWithWalkingAndAHarmlessEnemy) {
    EXPECT_FALSE(Hero().GetObject().IsActive()) << "the intro has its own model";
    world.Run(5.5f);
    ASSERT_TRUE(Hero().GetObject().IsActive());
    EXPECT_TRUE(Game().Hud()->TutorialTooltip()->GetObject().IsActive()) << "explains how to walk";
    EXPECT_FALSE(Room().IsCompleted());
    Hero().Teleport({Hero().Position().x, 0, 13}, Quat());
    world.Run(0.1f);
    EXPECT_TRUE(Room().IsCompleted());

    UseExitUntil([] { return Room().RoomType() == ERoomType::TutorialFirstFightRoom; });
    EXPECT_FALSE(Room().IsCompleted()); // checked immediately, because the hero may kill the enemy within a second
    float health = Run().Health();
    // No time passes between these teleports, so the two seconds that follow start on top of the
    // last enemy.
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        Hero().Teleport(enemy->Position(), Quat());
    world.Run(2);
    EXPECT_EQ(Run().Health(), health);
    CurrentBattle::Enemies()->InstaKill();
    world.Run(0.2f);
    EXPECT_TRUE(Room().IsCompleted());
}

TEST_F(Tutorial, MeasuresTheFrameRateOnlyDuringPlay) {
    world.Run(6);
    EXPECT_EQ(Controller().AverageFPS, 0) << "the first rooms don't count";
    Run().SetCurrentRound(3);
    world.Run(1);
    EXPECT_NEAR(Controller().AverageFPS, 60, 0.1f);
    CBlockers::Hold asker;
    CBaseGame::Instance()->TimeHandler().AddBlocker(asker);
    // If counted, these steps would make 70 frames in 6 seconds, about 12 per second, so an
    // unchanged 60 shows that blocked time is left out.
    for (int i = 0; i < 10; i++)
        world.Step(0.5f);
    asker.Release();
    EXPECT_NEAR(Controller().AverageFPS, 60, 0.1f);
}
