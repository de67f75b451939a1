/*
 * Checks two effects over simulated time: the camera shaker, whose impulses add up to a force that
 * moves its transform, and floating texts, which a controller copies from a template, places by a
 * camera and reuses. The tests step the world and sample positions, forces or opacity on the way,
 * as the effects vanish at their end.
 */
#include "platform/render/Camera.h"
#include "platform/scene/Find.h"
#include "platform/scene/Time.h"
#include "platform/ui/Text.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CCameraShakerBase.h"
#include "ui/widgets/CFloatingTextControllerBase.h"
#include "ui/widgets/CFloatingTextPartBase.h"

TEST(CameraShaker, ImpulsesAddUpToALimitAndEndWhileTheGameIsPaused) {
    TestWorld world;
    // The shaker has to go on while the scaled time stands still.
    Time::SetScale(0);
    auto& shaker = world.Spawn<CCameraShakerBase>({{"clamp", Vec3{1, 1, 0}}});
    for (int i = 0; i < 20; i++)
        shaker.Shake(1, 10, 5);
    float widest = 0;
    for (int i = 0; i < 30; i++) {
        world.Step();
        widest = std::max(widest, std::abs(shaker.GetTransform().LocalPosition().x));
    }
    // Exactly 1, not nearly: the sum of twenty impulses is cut off at the limit for x.
    EXPECT_EQ(widest, 1);
    world.Run(0.6f);
    EXPECT_EQ(shaker.GetCurrentShakeForce(), Vec2());
    // The force is already zero, but the position follows it with a delay and gets another second
    // to settle.
    world.Run(1);
    EXPECT_LT(Length(shaker.GetTransform().LocalPosition()), 0.01f);

    int key = shaker.Shake(1, 10, 5);
    shaker.StopShaker(key);
    // The key is already gone here, and stopping it again must do no harm.
    shaker.StopShaker(key);
    EXPECT_EQ(shaker.GetCurrentShakeForce(), Vec2());
}

TEST(CameraShaker, ImpulsesFadeInTheirSecondHalf) {
    TestWorld world;
    // A limit this high keeps the clamp from flattening the sums compared below.
    auto& shaker = world.Spawn<CCameraShakerBase>({{"clamp", Vec3{100, 100, 0}}});
    float first = 0, last = 0;
    for (int blow = 0; blow < 10; blow++) {
        shaker.Shake(1, 10, 5);
        // Frames 1 to 9 go into `first` and 51 to 59 into `last`, nine each. Over ten blows that
        // makes 90 samples a side, so a single swing hardly matters.
        for (int frame = 1; frame < 60; frame++) {
            world.Step();
            const float now = Length(shaker.GetCurrentShakeForce());
            first += frame <= 9 ? now : 0;
            last += frame > 50 ? now : 0;
        }
        // Lets the impulse run out, so that the next blow starts from rest.
        world.Run(0.1f);
    }
    EXPECT_GT(first, 20);
    EXPECT_LT(last, first / 4);
}

namespace {
class ToyText final : public CFloatingTextPartBase {
    DESCRIBED(ToyText)
public:
    // AddText is called with this id to choose the template.
    int Id() const override { return 3; }
};
DESCRIBE(ToyText, CFloatingTextPartBase)
END
} // namespace

TEST(FloatingTexts, RiseFadeAndAreReused) {
    TestCanvas stage;
    auto& eye = stage.world.Spawn<Camera>();
    RectTransform& holder = stage.Place("Texts", {}, {100, 100});
    auto& words = stage.Add<Text>({}, {200, 60}, &holder);
    auto* original = words.GetObject().Add<ToyText>();
    // The text stays opaque for the first 60 % of its flight, then fades to nothing.
    stage.world.Set(*original, {{"text", &words}, {"alphaAnimCurve", Curve{{{0, 1}, {0.6f, 1}, {1, 0}}}}});
    auto* texts = holder.GetObject().Add<CFloatingTextControllerBase>();
    stage.world.Set(*texts, {{"partTemplates", original}, {"cam", &eye}});
    texts->Init();
    auto flying = [] { return Find::All<ToyText>().size(); };
    // The original is a template after Init and must not be found as a flying text.
    EXPECT_EQ(flying(), 0u);
    texts->AddText(3, "12", {0, 0, 20});
    texts->AddText(3, "34", {0, 0, -20}); // behind the camera
    EXPECT_EQ(flying(), 2u);
    std::vector<float> heights;
    for (ToyText* text : Find::All<ToyText>())
        heights.push_back(text->Position().y);
    // Sorting makes the check independent of the order of Find::All: the text behind the camera
    // comes first, far below the screen instead of mirrored onto it.
    std::ranges::sort(heights);
    EXPECT_LT(heights[0], -100000);
    EXPECT_NEAR(heights[1], 960, 1);
    float faintest = 1;
    // 22 * 0.05 s = 1.1 s. The opacity is sampled on the way, because finished texts are no longer
    // found.
    for (int i = 0; i < 22; i++) {
        stage.world.Run(0.05f);
        for (ToyText* text : Find::All<ToyText>())
            faintest = std::min(faintest, text->Get<Text>()->Tint().a);
    }
    EXPECT_LT(faintest, 0.5f);
    EXPECT_EQ(flying(), 0u);
    // Counts inactive texts too. Two have flown, so the next two need no new copies.
    size_t made = texts->AllInChildren<ToyText>(true).size();
    texts->AddText(3, "56", {0, 0, 20});
    texts->AddText(3, "78", {0, 0, 20});
    EXPECT_EQ(texts->AllInChildren<ToyText>(true).size(), made);
    texts->DiscardAll();
    EXPECT_EQ(flying(), 0u);
}

TEST(FloatingTexts, NumbersBesideAWallStayReadable) {
    TestCanvas stage;
    auto& eye = stage.world.Spawn<Camera>();
    auto& number = stage.Add<Text>({}, {200, 60});
    number.SetFont(stage.Regular());
    auto* part = number.GetObject().Add<ToyText>();
    CFloatingTextPartBase::CAnimDataSetup left;
    // Equal ends leave no room for variation, so both numbers fly alike.
    left.angle = {80, 80};
    left.animLenght = {1, 1};
    stage.world.Set(*part, {{"text", &number}, {"animSetup", left}});
    auto* texts = stage.canvas->GetObject().Add<CFloatingTextControllerBase>();
    stage.world.Set(*texts, {{"partTemplates", part}, {"cam", &eye}});
    texts->Init();
    auto leftEnd = [&](float x) { // of a number that flew to the left from here
        texts->AddText(3, "15566", {x, 0, 20});
        // Shorter than the flight of 1 s, so the number still exists when it is measured.
        stage.world.Run(0.9f);
        const ToyText& flying = *Find::First<ToyText>();
        const float end = flying.Position().x - flying.Get<Text>()->PreferredWidth() / 2;
        texts->DiscardAll();
        return end;
    };
    // A number that starts on the screen is stopped with its left end at the edge, x = 0.
    EXPECT_NEAR(leftEnd(-2.5f), 0, 0.1f);
    EXPECT_LT(leftEnd(-4), -100); // from outside the screen
}
