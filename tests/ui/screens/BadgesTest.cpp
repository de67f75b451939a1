/*
 * Checks how badges pass their values upwards, when they are visible, and when their pages are
 * counted again. Badge builds a marker with the canvas group and tweener that it shows itself
 * with, and IsSeen reads those two back. Values go from source markers through the cumulative
 * markers they are registered with. The main menu's marker controller and the tray bar switch
 * badges off and on, and the tests check that this restores just those that were visible.
 */
#include "menus/main/CMainMenu.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/LayoutItem.h"
#include "platform/ui/RowLayout.h"
#include "platform/ui/Text.h"
#include "tests/platform/TestContentReader.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"
#include "ui/screens/IPageWithMarkers.h"
#include "ui/widgets/CScaleTween.h"
#include "ui/widgets/CTweener.h"

// Stands in for a page with badges and counts how often it is asked to refresh them.
class CCountingPage final : public Component, public IPageWithMarkers {
    DESCRIBED(CCountingPage)

public:
    void RefreshMarkers() override { counted++; }
    int counted = 0;
};
DESCRIBE(CCountingPage, Component)
END

class Badges : public testing::Test {
protected:
    // The group and the tweener are added before the marker, on the same object. The tweener
    // doesn't start by itself, so a running pulse means that the badge started it.
    template <class T = CMenuSourceMarker> T& Badge(TestWorld::Fields fields = {}, Transform* parent = nullptr) {
        auto& group = canvas.Add<CanvasGroup>({}, {60, 60}, parent);
        canvas.world.Set(*group.GetObject().template Add<CTweener>(), {{"tween", pulse}, {"autoActive", false}});
        T& badge = *group.GetObject().template Add<T>();
        canvas.world.Set(badge, fields);
        return badge;
    }
    // Also checks that the pulse runs exactly while the badge is visible, so it must be used on
    // badges that have both components.
    static bool IsSeen(const CMenuSourceMarker& badge) {
        const bool seen = badge.Get<CanvasGroup>()->Alpha() > 0;
        EXPECT_EQ(badge.Get<CTweener>()->IsTweening(), seen);
        return seen;
    }

    TestCanvas canvas;
    TestContentReader author;
    // Has to stay below author, because members are initialised in the order of their declaration.
    CTween* pulse = author.Read<CScaleTween>("pulse", R"({ "endScale": [1.2, 1.2, 1], "timeSeconds": 1 })");
};

TEST_F(Badges, ValuesAddUpFromRowsToTheTaskBar) {
    struct {
        EMarkerAggregationType type;
        std::vector<int> children;
        // The value expected at the top, and the value once the first child is destroyed. For Sum,
        // 2 + 0 + 3 gives 5, then 3. For Max, -1 and -4 give 0, so negative values don't count.
        int total, withoutFirst;
    } cases[] = {
        {EMarkerAggregationType::Sum, {2, 0, 3}, 5, 3}, {EMarkerAggregationType::Max, {-1, -4}, 0, 0},
        {EMarkerAggregationType::Max, {7, 2, 4}, 7, 4}, {EMarkerAggregationType::Min, {3, 5, 9}, 3, 5},
        {EMarkerAggregationType::Min, {3}, 3, 0}, // nothing is left to count
    };
    for (const auto& expected : cases) {
        auto& label = canvas.Add<Text>({}, {60, 60});
        // The bar has the tab as its single child, so it should show whatever the tab works out
        // from its rows.
        auto& bar = Badge<CMenuCumulativeMarker>({{"text", &label}});
        auto& tab = Badge<CMenuCumulativeMarker>({{"aggregationType", expected.type}});
        bar.RegisterMarker(tab);
        std::vector<CMenuSourceMarker*> rows;
        for (size_t i = 0; i < expected.children.size(); i++)
            tab.RegisterMarker(*rows.emplace_back(&Badge()));
        // The rows are already registered, so each new value has to travel through the tab to the
        // bar by itself.
        for (size_t i = 0; i < rows.size(); i++)
            rows[i]->SetValue(expected.children[i]);
        EXPECT_EQ(bar.Value(), expected.total);
        if (expected.total != 0) {
            EXPECT_TRUE(IsSeen(bar));
            EXPECT_EQ(label.GetText(), ToText(expected.total));
        }
        // The row leaves without being unregistered by the test. The step gives the removal time
        // to reach the bar.
        Destroy(&rows[0]->GetObject());
        canvas.world.Step();
        EXPECT_EQ(bar.Value(), expected.withoutFirst);
    }
}

TEST_F(Badges, AreRestoredAfterATutorial) {
    auto& controller = canvas.world.Spawn<CMenuMarkerController>();
    canvas.world.Spawn<CMainMenu>({{"markerController", &controller}});
    CMainMenu::Instance();
    // One badge with a value, one with a value but made invisible, and one initialised without a
    // value. Only the first may be seen.
    CMenuSourceMarker &waiting = Badge(), &hidden = Badge(), &empty = Badge();
    waiting.SetValue(4);
    hidden.SetValue(4);
    hidden.SetInvisible(true);
    empty.Init();
    // The checks at the start of the second round test the restoring done at the end of the first:
    // the hidden and empty badges must not appear.
    for (int round = 0; round < 2; round++) {
        EXPECT_TRUE(IsSeen(waiting));
        EXPECT_FALSE(IsSeen(hidden));
        EXPECT_FALSE(IsSeen(empty));
        controller.EnableAllMarkers(false);
        EXPECT_FALSE(IsSeen(waiting));
        controller.EnableAllMarkers(true);
    }
}

TEST_F(Badges, AreRecountedOnceAfterSeveralChanges) {
    auto& controller = canvas.world.Spawn<CMenuMarkerController>();
    auto& tabs = canvas.Add<CMainTabs>({}, {1080, 1920});
    tabs.GetObject().Add<CanvasGroup>();
    auto& page = canvas.Add<CCountingPage>({}, {1080, 1920}, &tabs.GetTransform());
    auto& menu = canvas.world.Spawn<CMainMenu>({{"markerController", &controller}});
    CMainMenu::Instance();
    canvas.world.Set(menu, {{"mainTabs", &tabs}}); // not initialised, since its pages need an account
    // The requests come at 0, 0.2 and 0.4 s, each with a delay of one second that starts again
    // with the next request.
    for (int i = 0; i < 3; i++) {
        controller.MasterRefresh(1);
        canvas.world.Run(0.2f);
    }
    canvas.world.Run(0.7f);
    // 1.3 s have passed. The first request alone would have been due at 1 s, but the last one is
    // due at 1.4 s.
    EXPECT_EQ(page.counted, 0);
    canvas.world.Run(2);
    EXPECT_EQ(page.counted, 1);
}

TEST_F(Badges, OfTrayIconsAreShownOnlyOnTheMap) {
    auto& row = canvas.Add<RowLayout>({}, {400, 100});
    // Builds an icon in the row with a badge under it. The value of 1 makes the badge visible
    // unless the icon or the tray hides it.
    auto icon = [&](ETrayIconId id) -> CMenuSourceMarker& {
        auto& item = canvas.Add<LayoutItem>({}, {100, 100}, &row.GetTransform());
        item.GetObject().Add<CanvasGroup>();
        canvas.world.Set(*item.GetObject().Add<CTrayIcon>(), {{"id", id}});
        auto& badge = Badge({}, &item.GetTransform());
        badge.SetValue(1);
        return badge;
    };
    CMenuSourceMarker &rewards = icon(ETrayIconId::DailyRewards), &quests = icon(ETrayIconId::Quests);
    auto& tray = *row.GetObject().Add<CTrayIconBar>();
    tray.Init();
    // Lets the row place its icons before their positions are read.
    canvas.world.Step();
    const float first = tray.GetIcon(ETrayIconId::DailyRewards)->Position().x;
    EXPECT_NE(tray.GetIcon(ETrayIconId::Quests)->Position().x, first);

    tray.SetIconActive(ETrayIconId::DailyRewards, false);
    canvas.world.Step();
    // The row closes the gap, so the second icon moves to where the first one was.
    EXPECT_EQ(tray.GetIcon(ETrayIconId::Quests)->Position().x, first);
    tray.OnParentMenuActive(false);
    EXPECT_FALSE(IsSeen(quests));
    tray.OnParentMenuActive(true);
    EXPECT_TRUE(IsSeen(quests));
    // Showing the tray again must not bring back the badge of an icon that was switched off on its
    // own.
    EXPECT_FALSE(IsSeen(rewards));
    tray.SetIconActive(ETrayIconId::DailyRewards, true); // while the map is open
    EXPECT_TRUE(IsSeen(rewards));
}
