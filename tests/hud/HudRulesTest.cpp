/*
 * Checks rules of the HUD that need no scene: how the ability reel stops, how a coin counter
 * climbs, how damage per second is averaged and when a level-up may offer top abilities. The tests
 * pass in times and amounts themselves and work mostly through tables of cases, so a new case is
 * usually one more row.
 */
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "hud/CoinCounter.h"
#include "hud/DamageMeter.h"
#include "hud/menus/AbilityReel.h"
#include "hud/menus/CUiMenuLevelUp.h"
#include <gtest/gtest.h>

TEST(AbilityReel, StopsWithTheOfferedAbilityInTheMiddle) {
    const EAbilityId offer = EAbilityId::Bolt, others[] = {EAbilityId::Ricoched, EAbilityId::Health};
    const Curve speed{{{0, 1}, {0.55f, 1}, {1, 0.15f}}};
    struct {
        int steps;
        float from, to; // seconds
    } cases[] = {{6, 0.8f, 1.2f}, {7, 0.9f, 1.4f}};
    for (auto& one : cases)
        for (float frame : {1 / 144.0f, 1 / 30.0f, 0.5f}) {
            AbilityReel::Cells cells = AbilityReel::Order(one.steps, offer, others);
            AbilityReel reel(one.steps, 156);
            float seconds = 0;
            while (!reel.HasStopped()) {
                // Turn returns how many whole cells have passed in this frame, and the caller must
                // move the last cell to the front for each. Padding holds the rest, which stays
                // below the cell height of 156.
                for (int turns = reel.Turn(frame, speed); turns > 0; turns--)
                    std::rotate(cells.begin(), cells.end() - 1, cells.end());
                EXPECT_GE(reel.Padding(), 0);
                EXPECT_LT(reel.Padding(), 156);
                seconds += frame;
            }
            EXPECT_EQ(cells[AbilityReel::middle], offer);
            EXPECT_EQ(std::ranges::count(cells, offer), 1);
            EXPECT_EQ(reel.Padding(), 0);
            if (frame < 0.1f) {
                EXPECT_TRUE(seconds > one.from && seconds < one.to) << one.steps << " steps took " << seconds;
            }
        }
    // Without other abilities the offer has to fill all the cells, or some would stay empty.
    for (EAbilityId cell : AbilityReel::Order(6, offer, {}))
        EXPECT_EQ(cell, offer); // there are no other abilities
}

TEST(CoinCounter, TakesAtMostFiveSteps) {
    struct {
        int start, target;
        std::vector<int> shown;
    } cases[] = {{0, 3, {1, 2, 3}},
                 {0, 25, {5, 10, 15, 20, 25}},
                 {10, 13, {10, 11, 11, 12, 13}},
                 {90, 100, {92, 94, 96, 98, 100}}};
    for (auto& one : cases) {
        CoinCounter counter{one.start, one.target};
        std::vector<int> shown;
        for (int i = 0; static_cast<float>(i) < counter.Steps(); i++)
            shown.push_back(counter.Shown(i));
        EXPECT_EQ(shown, one.shown) << one.start << " to " << one.target;
    }
}

TEST(DamageMeter, IgnoresHitsOlderThanFiveSeconds) {
    DamageMeter meter;
    meter.Add(40, 1);
    meter.Add(60, 3);
    // The sum is divided by the whole window: (40 + 60) / 5 = 20. At 6 s the first hit is exactly
    // 5 s old and still counts. At 6.1 s it is dropped, Expire reports the change, and 60 / 5 = 12
    // remains.
    EXPECT_EQ(meter.PerSecond(), 20);
    EXPECT_FALSE(meter.Expire(6));
    EXPECT_TRUE(meter.Expire(6.1f));
    EXPECT_EQ(meter.PerSecond(), 12);
    EXPECT_TRUE(meter.Expire(8.1f));
    EXPECT_EQ(meter.PerSecond(), 0);
}

TEST(LevelUp, OffersTopAbilitiesToNewPlayersInHeroModeAndAfterAReshuffle) {
    struct {
        EChapterId chapter;
        bool isHero, isReshuffle;
        int games;
        bool isChurn, best;
    } cases[] = {
        {EChapterId::Chapter1, false, false, 3, false, true},  {EChapterId::Chapter1, false, false, 4, false, false},
        {EChapterId::Chapter2, false, false, 0, false, false}, {EChapterId::Chapter2, true, false, 9, false, true},
        {EChapterId::Chapter2, false, true, 9, false, true},   {EChapterId::Chapter2, false, false, 9, true, true}};
    for (auto& one : cases)
        EXPECT_EQ(CUiMenuLevelUp::CanUseTopAbility(one.chapter, one.isHero, one.isReshuffle, one.games, one.isChurn),
                  one.best);
}
