/*
 * Checks a fullscreen image that fades in, reports that it covers the screen, fades out and
 * reports its end. The blend works on the test's own canvas, so whether that canvas is enabled
 * tells whether a blend is showing. Callbacks write into one string, which reveals their order and
 * any that shouldn't have run.
 */
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerRaycaster.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/UICFullscreenBlend.h"

class FullscreenBlend : public testing::Test {
protected:
    FullscreenBlend() {
        image = &canvas.Add<Image>({}, {1080, 1920});
        auto* touches = canvas.canvas->Get<PointerRaycaster>();
        blend = &world.Spawn<UICFullscreenBlend>(
            {{"canvas", canvas.canvas}, {"graphicRaycaster", touches}, {"image", image}});
        blend->Init();
    }
    bool IsShowing() const { return canvas.canvas->IsEnabled(); }
    std::function<void()> Note(const char* word) {
        return [this, word] { told += word; };
    }

    TestCanvas canvas;
    TestWorld& world = canvas.world;
    Image* image;
    UICFullscreenBlend* blend;
    std::string told;
};

TEST_F(FullscreenBlend, BlendsInAndOutWhileTheGameIsPaused) {
    Time::SetScale(0);
    // The last argument selects the clock: with false the blend runs in real time and passes its
    // middle after 0.15 s even at a time scale of 0.
    blend->DoBlend(0.3f, 0.3f, Note("full "), Note("over"), 100, false);
    EXPECT_TRUE(IsShowing());
    world.Run(0.15f);
    EXPECT_NEAR(image->GetColor().a, 0.5f, 0.06f);
    world.Run(0.2f);
    EXPECT_EQ(told, "full ");
    world.Run(0.35f);
    EXPECT_EQ(told, "full over");
    EXPECT_FALSE(IsShowing());

    blend->DoBlend(0.3f, 0.3f, Note("never"), nullptr, 100, true); // in game time
    world.Run(1);
    EXPECT_EQ(told, "full over");
    // The time scale is global and would otherwise stay 0 for later tests.
    Time::SetScale(1);
}

TEST_F(FullscreenBlend, ANewBlendCancelsTheCallbacksOfTheOldOne) {
    blend->DoBlend(0.1f, 0.1f, Note("old"), Note("old"), 100, false);
    world.Step();
    blend->DoBlend(
        0, 0, Note("full "), [this] { blend->DoBlend(0.2f, 0.2f, Note("next"), nullptr, 100, false); }, 100, false);
    // Even a blend without duration calls back in the next step, not inside DoBlend.
    EXPECT_EQ(told, "");
    world.Step();
    EXPECT_EQ(told, "full ");
    world.Run(0.1f);
    // The end callback has started another blend, so finishing the old one must not hide the
    // canvas afterwards.
    EXPECT_TRUE(IsShowing());
    world.Run(0.2f);
    EXPECT_EQ(told, "full next");
}
