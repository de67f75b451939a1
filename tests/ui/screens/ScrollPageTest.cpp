#include "platform/interface/CanvasGroup.h"
#include "platform/interface/ScrollView.h"
#include "tests/platform/interface/TestCanvas.h"
#include "ui/screens/CVandScrollTabContent.h"

// A page 3000 long in a view of 1000.
class ScrollPage : public testing::Test {
protected:
    ScrollPage() {
        page.GetObject().Add<CanvasGroup>();
        content.SetPivot({0.5f, 1});
        view.SetContent(&content);
        canvas.world.Set(page, {{"scrollArea", &view}});
        page.Init(nullptr, 0);
        page.Open();
        canvas.world.Run(0.5f);
    }
    ~ScrollPage() override { CVandScrollTabContent::SetScrollingEnabled(true); }
    RectTransform& Rectangle(Vec2 size, Transform* parent) {
        return *RectTransform::Of(&canvas.Add<CanvasGroup>({}, size, parent).GetTransform());
    }

    TestCanvas canvas;
    CVandScrollTabContent& page = canvas.Add<CVandScrollTabContent>({}, {1000, 1000});
    ScrollView& view = canvas.Add<ScrollView>({}, {1000, 1000}, &page.GetTransform());
    RectTransform& content = Rectangle({1000, 3000}, &view.GetTransform());
};

TEST_F(ScrollPage, BringsARowToTheTopOfTheView) {
    RectTransform& row = Rectangle({1000, 100}, &content);
    const std::pair<float, float> cases[] = {{-550, 0.75f}, {-50, 1}, {-2900, 0}};
    for (auto [place, vertical] : cases) {
        row.SetLocalPosition({0, place, 0});
        bool arrived = false;
        page.ScrollTo(row, [&] { arrived = true; });
        canvas.world.Run(0.5f);
        EXPECT_TRUE(arrived);
        EXPECT_NEAR(view.Vertical(), vertical, 0.001f) << place;
    }
}

TEST_F(ScrollPage, StandsStillWhileScrollingIsOffForAll) {
    CVandScrollTabContent::SetScrollingEnabled(false);
    EXPECT_FALSE(view.IsEnabled());
    page.Close();
    page.Open();
    EXPECT_FALSE(view.IsEnabled());
    CVandScrollTabContent::SetScrollingEnabled(true);
    EXPECT_TRUE(view.IsEnabled());
    page.Close();
    CVandScrollTabContent::SetScrollingEnabled(true);
    EXPECT_FALSE(view.IsEnabled());
}
