#include "menus/progress/CChapterHeroProgressSubmenu.h"
#include "menus/progress/CChapterProgressSubmenu.h"
#include "menus/progress/CPlayerProgressSubmenu.h"
#include "tests/menus/MenuStand.h"

TEST(Progress, SetsAGrooveBetweenAnyTwoRewards) {
    for (auto [gap, levels] : {std::pair{50, 10}, {10, 10}, {7, 5}, {4, 2}, {2, 2}, {1, 1}})
        EXPECT_EQ(CChapterProgressSubmenu::LevelsInSegment(gap), levels) << gap;
}

TEST(Progress, DrawsLongWaysWithoutARewardShorter) {
    const auto map = CChapterHeroProgressSubmenu::MapFor({3, 20, 23}, 5);
    const std::pair<float, float> wanted[] = {{0, 1}, {3, 5 / 17.0f}, {20, 1}, {23, 1}};
    ASSERT_EQ(map.size(), std::size(wanted));
    for (size_t i = 0; i < map.size(); i++)
        EXPECT_EQ(std::pair(map[i].start, map[i].multiplier), wanted[i]);
}

namespace {
class ProgressPage : public MenuStand {
protected:
    ProgressPage() { SignIn(); }
    CPlayerProgressSubmenu& Levels() { return *Menu().GetMenu<CPlayerProgressSubmenu>(); }
    void Show(CMainTabs::EPage page) {
        Pages().Open(page, false);
        world.Run(0.1f);
    }
};
} // namespace

TEST_F(ProgressPage, FillsFromWhereOneSawItLast) {
    account.OnUserInfo(HuntersRecord());
    Open();
    Show(CMainTabs::EPage::Progress);
    EXPECT_TRUE(Levels().IsReached(3));
    Show(CMainTabs::EPage::Map);
    CTransportUserInfo home = HuntersRecord();
    home.level = home.lastSeenlevel = 9;
    account.OnUserInfo(home);
    Rest();
    Show(CMainTabs::EPage::Progress);
    EXPECT_FALSE(Levels().IsReached(6)); // the flame is on its way
    RectTransform* card = nullptr;
    Vec2 shown;
    Levels().ScrollToReward(3, [&](RectTransform* row) {
        card = row;
        shown = row ? MiddleOf(*row) : Vec2{};
    });
    world.Run(5);
    ASSERT_TRUE(card);
    EXPECT_NEAR(MiddleOf(*card).y, shown.y, 1) << "it stays where an arrow points";
    EXPECT_TRUE(Levels().IsReached(9));
    EXPECT_FALSE(Levels().IsReached(10));
}
