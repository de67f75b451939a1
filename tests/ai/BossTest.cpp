#include "ai/bosses/CBossShowroomController.h"
#include "ai/bosses/PlantFire.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "hud/CUiBossHealthbar.h"
#include "platform/interface/Image.h"
#include "tests/ai/FoesYard.h"

class Bosses : public FoesYard {};

TEST_F(Bosses, ShareOneBar) {
    auto& red = world.Spawn<Image>();
    auto& pale = world.Spawn<Image>();
    auto& bar = world.Spawn<CUiBossHealthbar>({{"healthBarFill", &red}, {"healthBarFillBg", &pale}});
    EXPECT_FALSE(bar.GetObject().IsActive());
    std::vector<std::shared_ptr<CRoomControllerBoss::CActiveEnemy>> shown;
    for (EAiId boss : {EAiId::BossRat, EAiId::BossSniper}) {
        shown.push_back(std::make_shared<CRoomControllerBoss::CActiveEnemy>(*Spawn(boss, {0, 0, 34})));
        bar.AddEnemy(shown.back());
    }
    EXPECT_FLOAT_EQ(red.Fill(), 1);
    CAgentEnemy* rat = shown[0]->enemy.Get();
    rat->SetHealth(rat->MaxHp() / 2, true, false);
    float left = (rat->MaxHp() / 2 + shown[1]->MaxHp) / (rat->MaxHp() + shown[1]->MaxHp);
    EXPECT_FLOAT_EQ(red.Fill(), left);
    world.Step(); // the pale fill follows slowly, by frames
    EXPECT_FLOAT_EQ(pale.Fill(), 0.995f);
    rat->SetHealth(0, true, false);
    EXPECT_FALSE(shown[0]->IsAlive());
    EXPECT_TRUE(shown[1]->IsAlive());
    bar.Disable();
    EXPECT_FALSE(bar.GetObject().IsActive());
}

TEST(BossSpray, LeavesItsLaneOpen) {
    for (float lane : {-30.0f, 0.0f, 12.0f})
        for (int i = 0; i < 300; i++)
            if (auto angle = PlantFire::DrawAngle(lane)) {
                EXPECT_GE(std::abs(*angle - lane), PlantFire::ESCAPE_ANGLE);
                EXPECT_LE(std::abs(*angle), PlantFire::SPRAY_ANGLE);
            }
}

TEST(BossIntroduction, GoesOnWithoutAnybodyToIntroduce) {
    TestWorld world;
    bool isOver = false;
    world.Spawn<CBossShowroomController>().PlayBossAnim({}, [&] { isOver = true; });
    EXPECT_TRUE(isOver);
    EXPECT_TRUE(CBossShowroomController::AreAllIdsSame(std::vector{EAiId::BossRat, EAiId::BossRat}));
    EXPECT_FALSE(CBossShowroomController::AreAllIdsSame(std::vector{EAiId::BossRat}));
}
