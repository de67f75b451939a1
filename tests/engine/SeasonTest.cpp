/*
 * Checks on which days a season is active, that seasonal objects follow the date, and that invalid
 * dates are refused. The clock is frozen at chosen moments, so the results don't depend on the day
 * of the run.
 */
#include "engine/seasons/CSeasonActivator.h"
#include "engine/seasons/CSeasonManager.h"
#include "platform/scene/App.h"
#include "platform/scene/Time.h"
#include "tests/TestWorld.h"

using namespace std::chrono;
using SDate = CSeason::SDate;

TEST(Season, IncludesBothEndsAndMayRunOverTheNewYear) {
    // Dates are day first, then month. Christmas ends on 5 January, before its beginning on 15
    // December within a year, so it must be active at both ends of the year; March is the plain
    // case.
    CSeason christmas(ESeason::Christmas, SDate{15, 12}, SDate{5, 1}),
        march(ESeason::Christmas, SDate{1, 3}, SDate{31, 3});
    struct {
        const CSeason& season;
        year_month_day day;
        bool active;
    } cases[] = {
        {christmas, 2026y / 12 / 14, false}, {christmas, 2026y / 12 / 15, true}, {christmas, 2026y / 12 / 31, true},
        {christmas, 2027y / 1 / 1, true},    {christmas, 2027y / 1 / 5, true},   {christmas, 2027y / 1 / 6, false},
        {march, 2026y / 2 / 28, false},      {march, 2026y / 3 / 1, true},       {march, 2026y / 3 / 31, true},
        {march, 2026y / 4 / 1, false},
    };
    for (auto& [season, day, active] : cases)
        EXPECT_EQ(season.IsActiveOn(day), active) << unsigned(day.month()) << '/' << unsigned(day.day());
}

TEST(Season, UpdatesItsObjectsWhenTheGameReturnsOnAnotherDay) {
    TestWorld world;
    // One hour before the season begins.
    Time::Freeze(sys_days(2026y / 12 / 14) + 23h);
    auto& manager = world.Spawn<CSeasonManager>();
    manager.Init({{ESeason::Christmas, {15, 12}, {5, 1}}});
    // Such an object is the counterpart of the seasonal ones: it is shown while no season is
    // active and hidden during Christmas.
    auto& everyday = world.Spawn<CSeasonActivator>(); // without a season
    auto& tree = world.Spawn<CSeasonActivator>({{"season", ESeason::Christmas}});
    tree.GetObject().SetActive(false);
    manager.FindAndRefreshAllSeasonalObjectsInScene();
    EXPECT_TRUE(everyday.GetObject().IsActive());
    EXPECT_FALSE(tree.GetObject().IsActive());

    Time::Freeze(sys_days(2026y / 12 / 15) + 1h);
    // Focus has to be lost first, so that getting it back counts as a return to the game, which
    // refreshes the objects without another call to the manager.
    App::SetFocus(false);
    App::SetFocus(true);
    EXPECT_FALSE(everyday.GetObject().IsActive());
    EXPECT_TRUE(tree.GetObject().IsActive());
}

TEST(Season, MustNotBeginOnALeapDay) {
    TestWorld world;
    auto& manager = world.Spawn<CSeasonManager>();
    // The season ends on 29 February, a day that common years don't have. Init accepts it; the
    // check below logs both messages and throws.
    manager.Init({{ESeason::Christmas, {28, 2}, {29, 2}}});
    world.Expect("Tento den neni kazdy rok!");
    world.Expect("nevalidny datum");
    EXPECT_THROW(manager.AreSeasonsValid(), OutOfRange);
}
