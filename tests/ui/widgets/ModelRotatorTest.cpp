#include "platform/device/SimulatedInput.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/ScrollView.h"
#include "tests/platform/ui/TestCanvas.h"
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
    SimulatedInput::Down(0, middle);
    stage.world.Run(0.1f);
    EXPECT_EQ(TurnInAStep(), 0) << "held";
    area->GetObject().SetActive(false);
    stage.world.Run(0.1f);
    area->GetObject().SetActive(true);
    stage.world.Run(0.1f);
    EXPECT_NE(TurnInAStep(), 0);
    SimulatedInput::Up(0);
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
        SimulatedInput::Down(0, middle);
        step();
        for (int i = 1; i <= rate / 5; i++) {
            SimulatedInput::Move(0, middle - Vec2{200, 0} * (static_cast<float>(i) / static_cast<float>(rate / 5)));
            step();
        }
        SimulatedInput::Up(0);
        for (int i = 0; i < rate * 3; i++)
            step();
        EXPECT_NEAR(sum, 150, 12) << rate;
    }
}

// A finger moves evenly; the frames that see it don't.
TEST_F(TurningFigure, ASwipeTurnsItAlikeWhateverFramesItFallsInto) {
    stage.world.Set(*rotator, {{"touchSensitivity", 0.2f}, {"mouseSensitivity", 0.2f}});
    rotator->SetIgnoreTimescale(true);
    constexpr float lengths[] = {0.008f, 0.033f, 0.012f, 0.05f, 0.016f, 0.021f, 0.009f};
    constexpr float takes = 0.2f, way = 160;
    float least = 1e9f, most = 0;
    for (size_t first = 0; first < std::size(lengths); first++)
        for (float down = 0; down < 0.01f; down += 0.002f) { // before its first frame
            float sum = 0, angle = figure.Euler().y, time = down;
            size_t frame = first;
            auto step = [&](bool isTouching) {
                const float seconds = lengths[frame++ % std::size(lengths)];
                time += seconds;
                if (isTouching)
                    SimulatedInput::Move(0, middle - Vec2{way, 0} * std::min(time / takes, 1.0f));
                if (isTouching && time > takes)
                    SimulatedInput::Up(0);
                stage.world.Step(seconds);
                sum += std::remainder(figure.Euler().y - std::exchange(angle, figure.Euler().y), 360.0f);
            };
            SimulatedInput::Down(0, middle);
            stage.world.Step(0.01f);
            while (time <= takes)
                step(true);
            while (time < 3)
                step(false);
            least = std::min(least, sum);
            most = std::max(most, sum);
        }
    EXPECT_GT(least, 0.9f * most) << least << " to " << most;
}
