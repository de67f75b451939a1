#include "platform/ui/CanvasGroup.h"
#include "platform/ui/ScrollView.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/screens/CVandTabsMenu.h"

// Its lower shelves are there only when it is open.
class CLateShelves final : public CVandScrollTabContent {
    DESCRIBED(CLateShelves)

public:
    void Open() override {
        CVandScrollTabContent::Open();
        ScrollArea()->Content()->SetLength(Axis::Y, 3000);
    }
};
DESCRIBE(CLateShelves, CVandScrollTabContent)
END

// A page 3000 long in a view of 1000.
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
        rows.SetPivot({0.5f, 1});
        window.SetContent(&rows);
        canvas.world.Set(owner, {{"scrollArea", &window}});
    }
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

TEST_F(ScrollPage, IsLeftForARowOfOneThatGrowsAsItOpens) {
    auto& pages = canvas.Add<CVandTabsMenu>({}, {1000, 1000});
    auto& shop = canvas.Add<CLateShelves>({}, {1000, 1000}, &pages.GetTransform());
    auto& window = canvas.Add<ScrollView>({}, {1000, 1000}, &shop.GetTransform());
    for (Component* one : std::initializer_list<Component*>{&pages, &shop})
        one->GetObject().Add<CanvasGroup>();
    RectTransform& shelves = Rectangle({1000, 1500}, &window.GetTransform());
    Fill(shop, window, shelves);
    RectTransform& shelf = Rectangle({1000, 100}, &shelves);
    shelf.SetAnchorMin({0.5f, 1});
    shelf.SetAnchorMax({0.5f, 1});
    shelf.SetLocalPosition({0, -1550, 0});
    pages.Tabs() = {{&page, nullptr, false}, {&shop, nullptr, false}};
    pages.Init(nullptr, 0);
    pages.Open();
    shop.SwitchToThisAndScrollTo(shelf);
    for (float seconds : {0.1f, 1.0f}) { // it comes in straight, and stays there
        canvas.world.Run(seconds);
        EXPECT_NEAR(window.Vertical(), 0.25f, 0.001f);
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
