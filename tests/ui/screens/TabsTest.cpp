/*
 * Checks how a tab menu switches between its pages, with and without sliding. The fixture opens a
 * menu on the first of three pages, and the tests switch by button, by index or through a page
 * itself. Switches take time, so the tests run the world for part of a switch to look at its
 * middle and then on to its end. The state of all pages is compared as one short string.
 */
#include "platform/ui/CanvasGroup.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/screens/CVandTabsMenu.h"

// Three pages side by side.
class Tabs : public testing::Test {
protected:
    Tabs() {
        menu = &Page<CVandTabsMenu>(nullptr);
        for (int i = 0; i < 3; i++) {
            auto& button = canvas.Add<CVandTabButton>({}, {100, 100}, &menu->GetTransform());
            menu->Tabs().push_back({&Page<CVandTabContent>(&menu->GetTransform()), &button, false});
        }
        menu->Init(nullptr, 0);
        menu->Open();
    }
    template <class T> T& Page(Transform* parent) {
        T& page = canvas.Add<T>({}, {1080, 1920}, parent);
        // The group is added here so that it exists before the menu's Init and Open run.
        page.GetObject().template Add<CanvasGroup>();
        return page;
    }
    // Gives one character per tab in menu order, so "o.o" means that the first and third pages are
    // open at once, as in the middle of a switch.
    std::string Opened() {
        std::string opened;
        for (const auto& tab : menu->Tabs())
            opened += tab.Content->IsOpened() ? 'o' : '.';
        return opened;
    }

    TestCanvas canvas;
    TestWorld& world = canvas.world;
    CVandTabsMenu* menu;
};

TEST_F(Tabs, PressesDuringASwitchAreIgnored) {
    EXPECT_EQ(Opened(), "o..");
    menu->Tabs()[2].Button->Press();
    menu->Tabs()[1].Button->Press(); // during the switch
    world.Run(0.1f);
    EXPECT_EQ(Opened(), "o.o");
    // Also ignored, as the switch begun by the first press is still running 0.1 s later. It is
    // over after 0.5 s in all.
    menu->Tabs()[0].Button->Press();
    world.Run(0.4f);
    EXPECT_EQ(Opened(), "..o");
    // Switching to the page that is already open is refused.
    EXPECT_FALSE(menu->SwitchTabs(2, true));
}

TEST_F(Tabs, ClosingDuringASwitchClosesAllPages) {
    menu->SwitchTabs(1, true);
    menu->Close();
    world.Run(0.5f);
    EXPECT_EQ(Opened(), "...");
    // The menu remembers the target of the interrupted switch and opens there.
    menu->Open();
    EXPECT_EQ(Opened(), ".o.");

    menu->SwitchTabs(2, false); // two switches before the first page could open
    menu->SwitchTabs(0, false);
    world.Run(0.1f);
    EXPECT_EQ(Opened(), "o..");
}

TEST_F(Tabs, LockedTabsDontOpen) {
    menu->LockTab(true, 1, false);
    menu->Tabs()[1].Button->Press();
    world.Run(0.4f);
    EXPECT_EQ(Opened(), "o..");
    menu->LockTab(false, 1, false);
    menu->SwitchTabs(1, false);
    world.Run(0.1f);
    menu->Close();
    // The remembered tab is no longer available when the menu opens, so it falls back to the first
    // one.
    menu->LockTab(true, 1, false); // locked while the menu was closed
    menu->Open();
    world.Run(0.5f);
    EXPECT_EQ(Opened(), "o..");
}

TEST_F(Tabs, APageOpensWithoutSlidingTogetherWithItsMenu) {
    auto& around = Page<CVandTabsMenu>(nullptr);
    around.Tabs() = {{&Page<CVandTabContent>(&around.GetTransform()), {}, false}, {menu, {}, false}};
    around.Init(nullptr, 0);
    around.Open();
    CVandTabContent& page = *menu->Tabs()[2].Content;
    page.SwitchToThis(true, true);
    world.Run(0.1f);
    // Only the outer menu moves. If the inner page slid as well, the two movements would add up.
    EXPECT_NE(menu->CachedRectTransform()->AnchoredPosition().x, 0);
    EXPECT_EQ(page.CachedRectTransform()->AnchoredPosition().x, 0);
    world.Run(0.4f);
    EXPECT_EQ(Opened(), "..o");
    menu->Tabs()[0].Content->SwitchToThis(true, true); // slides in, since its menu is open
    world.Run(0.1f);
    // This is the page being left, which now has to move out itself.
    EXPECT_NE(page.CachedRectTransform()->AnchoredPosition().x, 0);
}

TEST_F(Tabs, PagesSlideInFromOutsideAWideScreen) {
    RectTransform& page = *menu->Tabs()[1].Content->CachedRectTransform();
    page.SetSize({1700, 1920});
    menu->SwitchTabs(1, true);
    float farthest = 0;
    for (int i = 0; i < 10; i++) {
        world.Step();
        farthest = std::max(farthest, page.AnchoredPosition().x);
    }
    // The page must start a full page width away, 1700 rather than the 1080 of the other pages, or
    // its edge would show at once. The tolerance covers the way it has already moved in the first
    // frame.
    EXPECT_NEAR(farthest, 1700, 30);
}
