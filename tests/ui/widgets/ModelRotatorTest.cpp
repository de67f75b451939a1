#include "platform/device/Fingers.h"
#include "platform/interface/Image.h"
#include "platform/interface/ScrollView.h"
#include "platform/scene/Time.h"
#include "tests/platform/interface/TestCanvas.h"
#include "ui/widgets/CModelRotator.h"

// A figure that turns about its own height, in a list that is twice as long as its window.
class TurningFigure : public testing::Test {
protected:
    TurningFigure() {
        RectTransform& window = stage.Place("Window", {}, {800, 800});
        RectTransform& content = stage.Place("Content", {0, -400}, {800, 1600}, &window);
        list = window.GetObject().Add<ScrollView>();
        stage.world.Set(*list, {{"content", &content}});
        area = &stage.Place("Area", {}, {800, 1600}, &content);
        area->GetObject().SetActive(false);
        area->GetObject().Add<Image>();
        rotator = area->GetObject().Add<CModelRotator>();
        CModelRotator::SAxisRotationInfo axis;
        axis.MovingAxis = CModelRotator::EAxis::Y;
        axis.DetectionAxis = CModelRotator::EControlAxis::X;
        axis.EnableAutorotation = true;
        axis.AutoRotationSpeed = 0.5f;
        axis.MaxRotationSpeed = 4;
        axis.SensitivityMultiplier = 1;
        stage.world.Set(*rotator, {{"objectToRotate", &figure},
                                   {"controlledAxes", std::vector{axis}},
                                   {"enableSmoothMove", true},
                                   {"exclusiveControl", true},
                                   {"parentScrollRect", list}});
        area->GetObject().SetActive(true);
    }
    // Degrees that it turns in a physics step from now on.
    float TurnInAStep() {
        float before = figure.Euler().y;
        stage.world.Step(Time::physicsStep);
        return std::remainder(figure.Euler().y - before, 360.0f);
    }

    TestCanvas stage;
    Transform& figure = SceneObject::Create("Figure").GetTransform();
    ScrollView* list = nullptr;
    RectTransform* area = nullptr;
    CModelRotator* rotator = nullptr;
    const Vec2 middle{540, 960};
};

TEST_F(TurningFigure, TurnsUnderADragAcrossAndScrollsUnderOneAlong) {
    stage.world.Set(*rotator, {{"autoRotationSpeed", 0.0f}});
    const float top = list->Vertical();
    stage.world.Touch(middle, middle + Vec2{300, 40}, 0.2f);
    EXPECT_GT(std::abs(std::remainder(figure.Euler().y, 360.0f)), 5);
    EXPECT_EQ(list->Vertical(), top);

    const float angle = figure.Euler().y;
    stage.world.Touch(middle, middle + Vec2{40, 300}, 0.2f);
    EXPECT_NEAR(figure.Euler().y, angle, 0.01f);
    EXPECT_LT(list->Vertical(), top);
}

TEST_F(TurningFigure, RunsOutTowardsWhereItWasTurnedLast) {
    stage.world.Run(0.1f);
    EXPECT_NEAR(TurnInAStep(), -0.5f, 0.01f);
    stage.world.Touch(middle, middle - Vec2{300, 0}, 0.2f);
    EXPECT_GT(TurnInAStep(), 3) << "still with the swing of the drag";
    stage.world.Run(2);
    EXPECT_NEAR(TurnInAStep(), 0.5f, 0.01f);
}

TEST_F(TurningFigure, DoesNotWaitForAFingerUnderWhichItsPageClosed) {
    Fingers::Down(0, middle);
    stage.world.Run(0.1f);
    EXPECT_EQ(TurnInAStep(), 0) << "held";
    area->GetObject().SetActive(false);
    stage.world.Run(0.1f);
    area->GetObject().SetActive(true);
    stage.world.Run(0.1f);
    EXPECT_NE(TurnInAStep(), 0);
    Fingers::Up(0);
    stage.world.Step();
}

TEST_F(TurningFigure, TurnsOnWhileTheGameIsPaused) {
    Time::SetScale(0);
    float before = figure.Euler().y;
    stage.world.Run(0.5f);
    EXPECT_EQ(figure.Euler().y, before);
    rotator->SetIgnoreTimescale(true);
    stage.world.Run(0.5f);
    EXPECT_NE(figure.Euler().y, before);
    Time::SetScale(1);
}

TEST_F(TurningFigure, TheSameSwipeTurnsItAsFarAtEveryFrameRate) {
    stage.world.Set(*rotator, {{"touchSensitivity", 0.2f}, {"mouseSensitivity", 0.2f}});
    rotator->SetIgnoreTimescale(true);
    for (int rate : {20, 30, 60, 120, 144}) {
        float sum = 0, angle = figure.Euler().y;
        auto step = [&] {
            stage.world.Step(1.0f / static_cast<float>(rate));
            sum += std::remainder(figure.Euler().y - std::exchange(angle, figure.Euler().y), 360.0f);
        };
        Fingers::Down(0, middle);
        step();
        for (int i = 1; i <= rate / 5; i++) {
            Fingers::Move(0, middle - Vec2{200, 0} * (static_cast<float>(i) / static_cast<float>(rate / 5)));
            step();
        }
        Fingers::Up(0);
        for (int i = 0; i < rate * 3; i++)
            step();
        EXPECT_NEAR(sum, 150, 12) << rate;
    }
}
