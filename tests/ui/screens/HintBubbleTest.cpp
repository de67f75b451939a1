/*
 * Shows a hint bubble at points of the screen and checks where it and its arrow end up, how it
 * fades and what closes it. The fixture loads the bubble onto the test canvas and initialises it
 * once. After that, ShowAt starts a fade and the tests let time run before they read the alpha and
 * the positions.
 */
#include "platform/content/Content.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/screens/CHintBubbleBase.h"
#include "ui/widgets/CClickDragControl.h"

// A bubble on a screen of 1080 × 1920.
class HintBubble : public testing::Test {
protected:
    HintBubble() { bubble.Init(); }
    float Alpha() const { return bubble.Get<CanvasGroup>()->Alpha(); }

    TestCanvas stage;
    // Needs the stage, so it has to be declared after it; the arrow in turn is looked up inside
    // the bubble.
    CHintBubbleBase& bubble =
        *Instantiate(Content::Load<CHintBubbleBase>("widgets/hint"), &stage.canvas->GetTransform());
    Transform& arrow = *bubble.GetTransform().Find("Arrow");
    static constexpr float offset = 40;
};

TEST_F(HintBubble, StaysOnTheScreenBelowOrAboveItsPoint) {
    // hangs means that the bubble is below its point. Points high on the screen should get this,
    // and low ones a bubble above them. The x values of 60 and 1050 force the bubble to move in
    // from the sides.
    struct {
        Vec3 point;
        bool hangs;
    } points[] = {{{540, 1500, 0}, true}, {{540, 300, 0}, false}, {{60, 1500, 0}, true}, {{1050, 300, 0}, false}};
    for (auto& [point, hangs] : points) {
        SCOPED_TRACE(point.x);
        bubble.ShowAt(point, offset);
        stage.world.Run(0.5f);
        const auto corners = bubble.Content()->Corners();
        // Corner 0 is the lower left and corner 2 the upper right. A margin of 16 has to stay free
        // on both sides.
        EXPECT_GE(corners[0].x, 16);
        EXPECT_LE(corners[2].x, 1080 - 16);
        // At y = 1500 the upper edge should be at 1460, and at y = 300 the lower edge at 340.
        EXPECT_NEAR(hangs ? corners[2].y : corners[0].y, point.y + (hangs ? -offset : offset), 0.1f);
        // The arrow keeps pointing at the point even when the bubble was pushed sideways.
        EXPECT_NEAR(arrow.Position().x, point.x, 0.1f);
        EXPECT_NEAR(arrow.Position().y, hangs ? corners[2].y - 8 : corners[0].y + 8, 0.1f);
        EXPECT_EQ(arrow.LocalScale().y, hangs ? 1 : -1);
    }
}

TEST_F(HintBubble, FadesBeforeItMovesAndClosesOnTapOrSwipe) {
    bubble.ShowAt({540, 1500, 0}, offset);
    stage.world.Run(0.3f);
    const float height = bubble.Content()->Position().y;
    bubble.ShowAt({540, 300, 0}, offset);
    stage.world.Run(0.1f);
    // The visible bubble must fade out at its old place first, since moving it at once would be
    // seen as a jump.
    EXPECT_EQ(bubble.Content()->Position().y, height);
    EXPECT_LT(Alpha(), 0.7f);
    stage.world.Run(0.4f);
    EXPECT_NE(bubble.Content()->Position().y, height);
    EXPECT_EQ(Alpha(), 1);
    stage.world.Touch(MiddleOf(*bubble.Content()));
    stage.world.Run(0.3f);
    EXPECT_EQ(Alpha(), 0);
    EXPECT_FALSE(bubble.Get<CanvasGroup>()->CatchesPointer());

    bubble.ShowAt({540, 300, 0}, offset);
    stage.world.Run(0.3f);
    stage.world.Press(Key::Escape);
    stage.world.Run(0.3f);
    EXPECT_EQ(Alpha(), 0);

    stage.canvas->GetObject().Add<CClickDragControl>()->SetCatchesPointer(true); // as on pages that can be swiped
    bubble.ShowAt({540, 300, 0}, offset);
    stage.world.Run(0.3f);
    // The drag control on the canvas catches the pointer as well, yet the swipe has to reach the
    // bubble and close it.
    stage.world.Touch({540, 900}, {540, 1300}, 0.1f);
    stage.world.Run(0.3f);
    EXPECT_EQ(Alpha(), 0);
}
