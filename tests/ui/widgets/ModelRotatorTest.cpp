/*
 * Checks a control that turns a model when a finger drags across it, keeps it turning afterwards
 * and leaves vertical drags to the scroll view around it. The fixture nests window, content and
 * touch area, and the model stands outside the canvas. Tests play touches and measure the model's
 * angle around the vertical axis over one or many steps. Input and time scale are shared by all
 * tests, so a test that presses a finger lifts it again, and one that stops time restarts it.
 */
#include "platform/device/SimulatedInput.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/ScrollView.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CModelRotator.h"

// A model that rotates around its vertical axis, in a scroll view with twice the height of its window.
class ModelRotator : public testing::Test {
protected:
    ModelRotator() {
        RectTransform& window = stage.Place("Window", {}, {800, 800});
        // The content is twice as high as its window, and the offset of -400 aligns both top
        // edges: -400 + 800 = 400.
        RectTransform& content = stage.Place("Content", {0, -400}, {800, 1600}, &window);
        list = window.GetObject().Add<ScrollView>();
        stage.world.Set(*list, {{"content", &content}});
        area = &stage.Place("Area", {}, {800, 1600}, &content);
        // The area stays inactive until the rotator has its settings, so that it doesn't become
        // active with an unfinished configuration.
        area->GetObject().SetActive(false);
        area->GetObject().Add<Image>()->SetCatchesPointer(true);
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
    // The rotation in the next physics step, in degrees.
    float TurnInAStep() {
        float before = figure.Euler().y;
        stage.world.Step(Time::physicsStep);
        // Brings the difference into the range from -180 to 180, so a step from 359.8 to 0.3
        // counts as 0.5 and not as -359.5.
        return std::remainder(figure.Euler().y - before, 360.0f);
    }

    TestCanvas stage;
    Transform& figure = SceneObject::Create("Figure").GetTransform();
    ScrollView* list = nullptr;
    RectTransform* area = nullptr;
    CModelRotator* rotator = nullptr;
    const Vec2 middle{540, 960};
};

TEST_F(ModelRotator, RotatesOnHorizontalAndScrollsOnVerticalDrags) {
    // Without rotation of its own, the model's angle changes only through the drags.
    stage.world.Set(*rotator, {{"autoRotationSpeed", 0.0f}});
    const float top = list->Vertical();
    stage.world.Touch(middle, middle + Vec2{300, 40}, 0.2f);
    EXPECT_GT(std::abs(std::remainder(figure.Euler().y, 360.0f)), 5);
    EXPECT_EQ(list->Vertical(), top);

    const float angle = figure.Euler().y;
    // Mostly vertical, so the list takes the drag. Moving the finger up shows lower content, which
    // lowers the vertical position.
    stage.world.Touch(middle, middle + Vec2{40, 300}, 0.2f);
    EXPECT_NEAR(figure.Euler().y, angle, 0.01f);
    EXPECT_LT(list->Vertical(), top);
}

TEST_F(ModelRotator, KeepsRotatingInTheLastDirection) {
    stage.world.Run(0.1f);
    // Before any touch the model turns in the negative direction. The drag to the left reverses
    // it, and it then slows from the drag's speed to 0.5 in that new direction.
    EXPECT_NEAR(TurnInAStep(), -0.5f, 0.01f);
    stage.world.Touch(middle, middle - Vec2{300, 0}, 0.2f);
    EXPECT_GT(TurnInAStep(), 3) << "it should keep the speed of the drag";
    stage.world.Run(2);
    EXPECT_NEAR(TurnInAStep(), 0.5f, 0.01f);
}

TEST_F(ModelRotator, DragsDontRotateAnAxisWithoutSensitivity) {
    // Sensitivity and automatic rotation are left at their defaults, so neither a drag nor the
    // time after it may turn the model.
    CModelRotator::SAxisRotationInfo axis;
    axis.MovingAxis = CModelRotator::EAxis::Y;
    axis.DetectionAxis = CModelRotator::EControlAxis::X;
    axis.MaxRotationSpeed = 4;
    stage.world.Set(*rotator, {{"controlledAxes", std::vector{axis}}});
    stage.world.Touch(middle, middle + Vec2{300, 0}, 0.2f);
    stage.world.Run(0.5f);
    EXPECT_EQ(figure.Euler().y, 0);
}

TEST_F(ModelRotator, ForgetsAFingerWhenItsPageCloses) {
    SimulatedInput::Down(0, middle);
    stage.world.Run(0.1f);
    EXPECT_EQ(TurnInAStep(), 0) << "a held model doesn't rotate";
    // The area is switched off while the finger is still down, so it can't count on being told of
    // the release. A finger it still remembered would hold the model forever.
    area->GetObject().SetActive(false);
    stage.world.Run(0.1f);
    area->GetObject().SetActive(true);
    stage.world.Run(0.1f);
    EXPECT_NE(TurnInAStep(), 0);
    SimulatedInput::Up(0);
    stage.world.Step();
}

TEST_F(ModelRotator, IsHeldUntilTheLastFingerIsLifted) {
    SimulatedInput::Down(0, middle);
    SimulatedInput::Down(1, middle + Vec2{100, 0});
    stage.world.Step();
    SimulatedInput::Move(1, middle + Vec2{200, 0});
    stage.world.Step();
    SimulatedInput::Up(1);
    stage.world.Run(0.1f);
    // The second finger dragged and left, but the first one still holds the model.
    EXPECT_EQ(TurnInAStep(), 0);
    SimulatedInput::Up(0);
    stage.world.Run(0.1f);
    EXPECT_NE(TurnInAStep(), 0);
}

TEST_F(ModelRotator, SlowsDownIfTheRemainingFingerScrolls) {
    for (const float way : {-200.0f, 200.0f}) {
        SimulatedInput::Down(0, middle);
        SimulatedInput::Down(1, middle);
        stage.world.Step();
        SimulatedInput::Move(0, middle + Vec2{way, 0});
        // One finger drags sideways as the other is lifted, and the remaining one then moves
        // vertically. The speed gained must still fall back to 0.5, whichever way the model was
        // turned, hence the absolute value.
        SimulatedInput::Up(1);
        stage.world.Step();
        SimulatedInput::Move(0, middle + Vec2{way, 100});
        stage.world.Step();
        SimulatedInput::Up(0);
        stage.world.Run(2);
        EXPECT_NEAR(std::abs(TurnInAStep()), 0.5f, 0.01f);
    }
}

TEST_F(ModelRotator, RotatesWhileTheGameIsPaused) {
    Time::SetScale(0);
    float before = figure.Euler().y;
    stage.world.Run(0.5f);
    EXPECT_EQ(figure.Euler().y, before);
    // From here on the model turns although the time scale is still 0.
    rotator->SetIgnoreTimescale(true);
    stage.world.Run(0.5f);
    EXPECT_NE(figure.Euler().y, before);
    Time::SetScale(1);
}

TEST_F(ModelRotator, TheSameSwipeRotatesEquallyAtEveryFrameRate) {
    stage.world.Set(*rotator, {{"touchSensitivity", 0.2f}, {"mouseSensitivity", 0.2f}});
    rotator->SetIgnoreTimescale(true);
    // The swipe covers 200 in about 0.2 s at each rate, for example in 4 frames at 20 per second
    // and 24 at 120. The three seconds afterwards include the slowing down in the comparison.
    for (int rate : {20, 30, 60, 120, 144}) {
        float sum = 0, angle = figure.Euler().y;
        auto step = [&] {
            stage.world.Step(1.0f / static_cast<float>(rate));
            // Adds up the turn of each step, since the angle alone would lose full turns. exchange
            // returns the previous angle and stores the new one for the next step.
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

// The finger moves evenly, but the frames have different lengths.
TEST_F(ModelRotator, ASwipeRotatesEquallyWithUnevenFrames) {
    stage.world.Set(*rotator, {{"touchSensitivity", 0.2f}, {"mouseSensitivity", 0.2f}});
    rotator->SetIgnoreTimescale(true);
    constexpr float lengths[] = {0.008f, 0.033f, 0.012f, 0.05f, 0.016f, 0.021f, 0.009f};
    constexpr float duration = 0.2f, distance = 160;
    float minimum = 1e9f, maximum = 0;
    // Starts the swipe at each of the frame lengths in turn, so that long and short frames fall on
    // different parts of it.
    for (size_t first = 0; first < std::size(lengths); first++)
        for (float down = 0; down < 0.01f; down += 0.002f) { // offset of the touch from the frame
            float sum = 0, angle = figure.Euler().y, time = down;
            size_t frame = first;
            auto step = [&](bool isTouching) {
                const float seconds = lengths[frame++ % std::size(lengths)];
                time += seconds;
                if (isTouching)
                    SimulatedInput::Move(0, middle - Vec2{distance, 0} * std::min(time / duration, 1.0f));
                // The finger reaches its end and is lifted in the first frame past 0.2 s. Starting
                // with the first length and no offset, that is the tenth frame, at 0.202 s.
                if (isTouching && time > duration)
                    SimulatedInput::Up(0);
                stage.world.Step(seconds);
                sum += std::remainder(figure.Euler().y - std::exchange(angle, figure.Euler().y), 360.0f);
            };
            SimulatedInput::Down(0, middle);
            // This frame isn't added to the time, which already starts with the offset of the
            // touch.
            stage.world.Step(0.01f);
            while (time <= duration)
                step(true);
            while (time < 3)
                step(false);
            minimum = std::min(minimum, sum);
            maximum = std::max(maximum, sum);
        }
    // The weakest swipe must reach more than 90% of the strongest, whatever the frames were.
    EXPECT_GT(minimum, 0.9f * maximum) << minimum << " to " << maximum;
}
