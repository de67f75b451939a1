/*
 * Checks two displays around the player's view: arrows that point at attackers together with a
 * flash of pain, and crosshairs that widen with the spread. Small test classes supply what the
 * base classes ask of their subclasses, a camera and a crosshair type. For the arrows, the tests
 * report damage from attackers at known positions, let time pass and look at the active children
 * of the holder. For the crosshair, they block, enable and spread it and measure its single line.
 */
#include "platform/ui/Image.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CCrosshairBase.h"
#include "ui/widgets/CCrosshairControllerBase.h"
#include "ui/widgets/CCrosshairPart.h"
#include "ui/widgets/CPainHudBase.h"

class CTestPainHud final : public CPainHudBase {
    DESCRIBED(CTestPainHud)
public:
    Transform* GetActiveCamera() const override { return camera.Get(); }
    Ref<Transform> camera;
};
// Listing the camera as a field lets the fixture set it by name when it spawns the display.
DESCRIBE(CTestPainHud, CPainHudBase)
    FIELDS(camera)
END

class CTestCrosshair final : public CCrosshairBase {
    DESCRIBED(CTestCrosshair)
public:
    // The controller is asked for a crosshair by this number, and the next number has none.
    static constexpr int rifle = 1;
    int GetCrosshairType() const override { return rifle; }
};
DESCRIBE(CTestCrosshair, CCrosshairBase)
END

// Attackers around a player who faces along z.
class PainHud : public testing::Test {
protected:
    PainHud() {
        RectTransform& arrow = stage.Place("Arrow", {}, {50, 50}, &holder);
        stage.Place("Picture", {}, {50, 50}, &arrow).GetObject().Add<Image>();
        flash = stage.Place("Flash", {}, {50, 50}).GetObject().Add<Image>();
        hud = &stage.world.Spawn<CTestPainHud>({{"arrowTemplate", &arrow},
                                                {"arrowHolder", &holder},
                                                {"painImage", flash},
                                                {"initialPoolSize", 2},
                                                {"camera", &SceneObject::Create("Eye").GetTransform()}});
    }
    Transform& Attacker(Vec3 position) {
        Transform& attacker = SceneObject::Create("Attacker").GetTransform();
        attacker.SetPosition(position);
        return attacker;
    }
    // Unused arrows remain in the holder as inactive children, so only the active ones count as
    // shown.
    std::vector<Transform*> Arrows() const {
        std::vector<Transform*> shown;
        for (int i = 0; i < holder.ChildCount(); i++)
            if (holder.Child(i)->GetObject().IsActive())
                shown.push_back(holder.Child(i));
        return shown;
    }

    TestCanvas stage;
    RectTransform& holder = stage.Place("Arrows", {}, {500, 500});
    Image* flash = nullptr;
    CTestPainHud* hud = nullptr;
};

TEST_F(PainHud, PointsAtEachAttackerForAWhile) {
    struct {
        Vec3 position;
        float angle;
    } attackers[] = {{{0, 0, 5}, 0}, {{5, 0, 0}, -90}, {{0, 0, -5}, 180}, {{-5, 0, 0}, 90}};
    for (auto& [position, angle] : attackers) {
        Transform& attacker = Attacker(position);
        hud->HudDamageApply(&attacker, 1, false);
        stage.world.Run(1);
        // The second hit must reuse the arrow without extending its time. It is still there after
        // 1 s and gone after 1.6 s, although only 0.6 s have passed since this hit.
        hud->HudDamageApply(&attacker, 1, false);
        ASSERT_EQ(Arrows().size(), 1u);
        // The remainder makes 180 and -180 equal for the attacker behind the player.
        EXPECT_NEAR(std::remainder(Arrows()[0]->LocalEuler().z - angle, 360.0f), 0, 0.1f);
        stage.world.Run(0.6f);
        EXPECT_EQ(Arrows().size(), 0u) << "the time should count from the first hit";
    }
}

TEST_F(PainHud, ReusesItsArrows) {
    Transform *left = &Attacker({-5, 0, 0}), *right = &Attacker({5, 0, 0});
    for (int i = 0; i < 3; i++) {
        hud->HudDamageApply(left, 1, true);
        hud->HudDamageApply(right, 1, true);
        stage.world.Step();
        EXPECT_EQ(Arrows().size(), 2u);
        EXPECT_GT(flash->GetColor().a, 0.3f);
        hud->HudDamageStop();
        // Stopping hides arrows and flash at once, without waiting for a step.
        EXPECT_EQ(Arrows().size(), 0u);
        EXPECT_EQ(flash->GetColor().a, 0);
    }
    hud->HudDamageApply(left, 1, false);
    // An arrow must not outlive its attacker, whose position it would follow.
    Destroy(&left->GetObject());
    stage.world.Step();
    EXPECT_EQ(Arrows().size(), 0u);
    // The arrows were shown again and again, but none was added to the pool.
    EXPECT_EQ(holder.ChildCount(), 2);
}

// A crosshair for a rifle with one line, 10 to the right of its centre.
TEST(Crosshairs, FollowTheSpreadAndHideWhileBlocked) {
    TestCanvas stage;
    auto& line = stage.Add<CCrosshairPart>({10, 0}, {20, 4});
    auto& rifle = stage.world.Spawn<CTestCrosshair>({{"parts", &line}, {"visualSpreadModificator", 2.0f}});
    auto& crosshairs = stage.world.Spawn<CCrosshairControllerBase>({{"crosshairs", &rifle}});
    auto isShown = [&] { return rifle.GetObject().IsActive(); };
    EXPECT_FALSE(isShown());
    crosshairs.SetCanActivate(false, &stage.canvas->GetObject());
    // The request is kept while the crosshair is blocked, so lifting the block shows it without
    // another call.
    crosshairs.EnableCrosshair(CTestCrosshair::rifle);
    EXPECT_FALSE(isShown());
    crosshairs.SetCanActivate(true, &stage.canvas->GetObject());
    EXPECT_TRUE(isShown());

    // The spread is limited to 25 before it is doubled, so 40 moves the line from 10 to 60. A
    // negative spread counts as 0 and leaves it at 10.
    for (auto [spread, x] : {std::pair{40.0f, 10 + 25 * 2}, std::pair{-5.0f, 10}}) {
        crosshairs.SetSpread(spread);
        stage.world.Run(2);
        EXPECT_NEAR(line.GetTransform().LocalPosition().x, x, 0.1f);
    }
    crosshairs.EnableCrosshair(CTestCrosshair::rifle + 1);
    EXPECT_FALSE(isShown()) << "no crosshair for this weapon";
}
