/*
 * Checks three interface widgets on their own: a carousel that keeps its page when it is filled
 * again, a grid that derives its number of columns from the cell width, and a label that shows the
 * running battle.
 */
#include "app/CBaseGame.h"
#include "app/IRunningBattle.h"
#include "app/widgets/CUiCarousel.h"
#include "app/widgets/CUiGameVersion.h"
#include "app/widgets/CUiGridBasedScrollRect.h"
#include "platform/ui/GridLayout.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "tests/platform/ui/TestCanvas.h"

TEST(Carousel, KeepsItsPageIfItStillExists) {
    TestCanvas stage;
    auto& row = stage.Add<CUiCarousel>({}, {200, 20});
    auto& dot = stage.Add<Image>({}, {20, 20}, &row.GetTransform());
    stage.world.Set(row, {{"itemTemplate", &dot}});
    auto shown = [&] {
        int count = 0;
        for (const Image* one : row.AllInChildren<Image>())
            count += one->GetObject().IsActive();
        return count;
    };
    row.Init(4, false);
    row.SwitchNext(false);
    // One step back from the first of 4 pages wraps around to the last.
    EXPECT_EQ(row.Selected(), 3);
    row.Init(3, true); // the selected page no longer exists
    EXPECT_EQ(row.Selected(), 0);
    row.SwitchNext(true);
    row.Init(2, true);
    EXPECT_EQ(row.Selected(), 1);
    EXPECT_EQ(shown(), 2);
    // A single page needs no dots, so none stays active.
    row.Init(1, true);
    EXPECT_EQ(shown(), 0);
}

TEST(LongGrid, HasAsManyColumnsAsFit) {
    TestCanvas stage;
    auto& list = stage.Add<CUiGridBasedScrollRect>({}, {1000, 600});
    auto& grid = stage.Add<GridLayout>({}, {960, 600}, &list.GetTransform());
    stage.world.Set(grid, {{"spacing", 10.0f}});
    stage.world.Set(list, {{"grid", &grid}});
    // The grid is 960 wide. Three cells of 300 with two gaps take 920, and a fourth doesn't fit.
    // Three of 313.4 take 960.2, just too much, so 2 remain. A cell wider than the grid gives 0.
    for (auto [width, columns] : {std::pair{300.0f, 3}, {313.4f, 2}, {961.0f, 0}}) {
        grid.SetCell({width, 100});
        EXPECT_EQ(list.GetCollumnsCount(), columns) << width;
    }
}

TEST(GameVersion, ShowsTheRoomOfANewBattle) {
    TestWorld world;
    const Component& root = *CBaseGame::Instance();
    world.Step();
    struct SBattle final : IRunningBattle {
        int CurrentRound() const override { return 0; }
        std::string DescribeEvent() const override { return "Standard"; }
        std::string DescribeRoom() const override { return "Mill3/s5"; }
    } battle;
    battle.OnRoomDescribed.Invoke();
    EXPECT_EQ(root.InChildren<CUiGameVersion>(true)->Get<Text>()->GetText(),
              CUiGameVersion::Version() + "/Standard/Mill3/s5/");
}
