/*
 * Checks where screen tooltips appear, how their text changes and how they close. The fixture uses
 * the menu manager and tooltip of the running game instead of building its own: Show asks the
 * manager, world.Run lets the animation advance, and the tests then read the transforms of the
 * bubble and its arrow. A separate test destroys a copied tooltip during its animation.
 */
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiScreenTooltip.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"

// Shows tooltips at points of the screen.
class ScreenTooltip : public testing::Test {
protected:
    void Show(Vec3 point, std::string_view words) { menus.ShowTooltipAt(point, words, offset, 300); }
    bool IsShown() const { return bubble.GetObject().IsActiveInTree(); }

    TestWorld world;
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    CUiScreenTooltip& tooltip = *CBaseGame::Instance()->InChildren<CUiScreenTooltip>(true);
    RectTransform& bubble = *RectTransform::Of(tooltip.GetTransform().Find("Paper"));
    RectTransform& arrow = *RectTransform::Of(tooltip.GetTransform().Find("Arrow"));
    const float width = static_cast<float>(Screen::Current().width),
                height = static_cast<float>(Screen::Current().height);
    static constexpr float offset = 20;
};

TEST_F(ScreenTooltip, OpensTowardsTheCentreAndStaysOnTheScreen) {
    struct SPoint {
        Vec3 position;
        bool opensLeft;
    };
    // The exact centre still opens to the right, and one pixel further opens to the left. The
    // other two points lie 5 pixels from opposite corners, where the bubble has the least room.
    for (auto [position, opensLeft] :
         {SPoint{{width / 2, height / 2, 0}, false}, SPoint{{width / 2 + 1, height / 2, 0}, true},
          SPoint{{width - 5, 5, 0}, true}, SPoint{{5, height - 5, 0}, false}}) {
        SCOPED_TRACE(position.x);
        Show(position, "Shots pierce one more enemy.");
        world.Run(0.5f);
        auto corners = bubble.Corners();
        float left = corners[0].x, right = corners[2].x;
        EXPECT_TRUE(left >= -0.01f && corners[0].y >= -0.01f && right <= width + 0.01f &&
                    corners[2].y <= height + 0.01f);
        // The edge nearest the point keeps its distance of 20: a point at x = width - 5 opens left
        // and puts the right edge at width - 25.
        EXPECT_NEAR(opensLeft ? right : left, position.x + (opensLeft ? -offset : offset), 0.01f);
        EXPECT_EQ(arrow.LocalScale().y, opensLeft ? 1 : -1);
        // The 8 is in canvas units, so the scale factor turns it into screen pixels.
        EXPECT_NEAR(std::abs(arrow.Position().x - (opensLeft ? right : left)), 8 * Canvas::Of(bubble)->ScaleFactor(),
                    0.01f);
    }
}

TEST_F(ScreenTooltip, FadesBeforeItsTextChangesAndClosesOnTapOrBack) {
    Vec3 middle{width / 2, height / 2, 0};
    Show(middle, "one");
    world.Run(0.3f);
    Show(middle, "two");
    // After 0.1 seconds the old words are still fading out.
    world.Run(0.1f);
    const Text& text = *bubble.InChildren<Text>();
    EXPECT_EQ(text.GetText(), "one");
    world.Run(0.4f);
    EXPECT_EQ(text.GetText(), "two");
    world.Press(Key::Escape);
    world.Run(0.3f);
    EXPECT_FALSE(IsShown());

    Show(middle, "three");
    world.Run(0.3f);
    world.Touch(MiddleOf(bubble));
    world.Run(0.3f);
    EXPECT_FALSE(IsShown());
}

TEST(SimpleTooltip, CanBeDestroyedDuringItsAnimation) {
    TestWorld world;
    auto* original = CBaseGame::Instance()->InChildren<CUiSimpleTooltip>(true);
    auto* hint = Instantiate(original);
    hint->Init();
    hint->SetText("Level 20");
    world.Run(0.5f);
    Destroy(&hint->GetObject());
    world.Run(3); // the animation must not access the destroyed tooltip
}
