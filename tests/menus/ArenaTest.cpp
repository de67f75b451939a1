#include "menus/arena/ArenaRules.h"
#include <gmock/gmock.h>

using namespace ArenaRules;

TEST(Arena, NamesThePlacesOfEachPrize) {
    const auto league = EArenaLeague::League1;
    const std::vector<SBand> bands = BandsOf({{league, ERewardId::None, 1, false},
                                              {league, ERewardId::None, 2, false},
                                              {league, ERewardId::None, 5, false},
                                              {league, ERewardId::None, 0, true}});
    std::vector<std::string> words;
    for (const SBand& band : bands)
        words.push_back(band.Words());
    EXPECT_THAT(words, testing::ElementsAre("#1", "#2", "#3-5", "#6+"));
    for (auto [place, earns] : {std::pair{0, -1}, {1, 0}, {4, 2}, {5, 2}, {6, 3}, {5000, 3}})
        for (int i = 0; i < 4; i++)
            EXPECT_EQ(bands[static_cast<size_t>(i)].Holds(place), i == earns) << place;
}

TEST(Arena, PinsOnesOwnRowToTheEdgeBehindWhichItLies) {
    struct {
        int own, first, last;
        bool top, bottom;
        EEdge edge;
    } cases[] = {{0, 0, 7, true, false, EEdge::None},    {5, 0, 7, true, false, EEdge::None},
                 {7, 0, 7, true, false, EEdge::Bottom},  {3, 10, 17, false, false, EEdge::Top},
                 {99, 92, 99, false, true, EEdge::None}, {150, 92, 99, false, true, EEdge::Bottom},
                 {-1, 0, 7, true, false, EEdge::Top}};
    for (const auto& one : cases)
        EXPECT_EQ(EdgeFor(one.own, one.first, one.last, one.top, one.bottom, 100), one.edge) << one.own;
}
