/*
 * Checks how a page inside a scroll view brings a given row to the top of its window. The fixture
 * builds page, view and content as parent, child and grandchild, wires them by field name and
 * opens the page before each test body. The tests then read the view's vertical position, where 1
 * is the top and 0 the bottom, or whether the view is enabled. Scrolling can be switched off for
 * all pages through one static setting, so the fixture's destructor turns it back on.
 */
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/ScrollView.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/screens/CVandTabsMenu.h"

// A page whose lower rows exist only while it is open.
class CGrowingPage final : public CVandScrollTabContent {
    DESCRIBED(CGrowingPage)

public:
    void Open() override {
        CVandScrollTabContent::Open();
        ScrollArea()->Content()->SetLength(Axis::Y, 3000);
    }
};
DESCRIBE(CGrowingPage, CVandScrollTabContent)
END

// A page with a height of 3000 in a view of 1000.
class ScrollPage : public testing::Test {
protected:
    ScrollPage() {
        page.GetObject().Add<CanvasGroup>();
        Fill(page, view, content);
        page.Init(nullptr, 0);
        page.Open();
        canvas.world.Run(0.5f);
    }
    ~ScrollPage() override { CVandScrollTabContent::SetScrollingEnabled(true); }
    void Fill(CVandScrollTabContent& owner, ScrollView& window, RectTransform& rows) {
        // With the pivot at the top edge, a row's local y counts down from the top of the content.
        rows.SetPivot({0.5f, 1});
        canvas.world.Set(window, {{"content", &rows}});
        canvas.world.Set(owner, {{"scrollArea", &window}});
    }
    RectTransform& Rectangle(Vec2 size, Transform* parent) {
        return *RectTransform::Of(&canvas.Add<CanvasGroup>({}, size, parent).GetTransform());
    }

    TestCanvas canvas;
    // The members are initialised in this order, and each one is the parent of the next.
    CVandScrollTabContent& page = canvas.Add<CVandScrollTabContent>({}, {1000, 1000});
    ScrollView& view = canvas.Add<ScrollView>({}, {1000, 1000}, &page.GetTransform());
    RectTransform& content = Rectangle({1000, 3000}, &view.GetTransform());
};

TEST_F(ScrollPage, ScrollsARowToTheTop) {
    RectTransform& row = Rectangle({1000, 100}, &content);
    // The scroll range is 3000 - 1000 = 2000. A row of height 100 centred at -550 has its top edge
    // 500 down, which gives 1 - 500 / 2000 = 0.75. The row at -2900 would need 2850, so it stops
    // at the bottom.
    const std::pair<float, float> cases[] = {{-550, 0.75f}, {-50, 1}, {-2900, 0}};
    for (auto [y, vertical] : cases) {
        row.SetLocalPosition({0, y, 0});
        bool arrived = false;
        page.ScrollTo(row, [&] { arrived = true; });
        canvas.world.Run(0.5f);
        EXPECT_TRUE(arrived);
        EXPECT_NEAR(view.Vertical(), vertical, 0.001f) << y;
    }
}

TEST_F(ScrollPage, ScrollsToARowOfAnotherPageThatGrowsWhenOpened) {
    auto& pages = canvas.Add<CVandTabsMenu>({}, {1000, 1000});
    auto& shop = canvas.Add<CGrowingPage>({}, {1000, 1000}, &pages.GetTransform());
    auto& window = canvas.Add<ScrollView>({}, {1000, 1000}, &shop.GetTransform());
    for (Component* one : std::initializer_list<Component*>{&pages, &shop})
        one->GetObject().Add<CanvasGroup>();
    RectTransform& content = Rectangle({1000, 1500}, &window.GetTransform());
    Fill(shop, window, content);
    RectTransform& row = Rectangle({1000, 100}, &content);
    // Anchored to the top, the row keeps its distance from the top edge when the content grows
    // from 1500 to 3000.
    row.SetAnchorMin({0.5f, 1});
    row.SetAnchorMax({0.5f, 1});
    row.SetLocalPosition({0, -1550, 0});
    pages.Tabs() = {{&page, nullptr, false}, {&shop, nullptr, false}};
    pages.Init(nullptr, 0);
    pages.Open();
    // The row's top edge is 1500 down. Only the grown content has room for that: 1 - 1500 / 2000 =
    // 0.25, while the closed page's range of 500 would end at 0.
    shop.SwitchToThisAndScrollTo(row);
    for (float seconds : {0.1f, 1.0f}) { // without scrolling visibly
        canvas.world.Run(seconds);
        EXPECT_NEAR(window.Vertical(), 0.25f, 0.001f);
    }
}

TEST_F(ScrollPage, DoesntScrollWhileScrollingIsDisabled) {
    CVandScrollTabContent::SetScrollingEnabled(false);
    EXPECT_FALSE(view.IsEnabled());
    page.Close();
    page.Open();
    EXPECT_FALSE(view.IsEnabled());
    CVandScrollTabContent::SetScrollingEnabled(true);
    EXPECT_TRUE(view.IsEnabled());
    page.Close();
    // Enabling scrolling again must not wake the view of a closed page.
    CVandScrollTabContent::SetScrollingEnabled(true);
    EXPECT_FALSE(view.IsEnabled());
}
