/*
 * Turns the arena's prize table into ranges of placements and decides where the player's own row
 * is pinned, without keeping any state.
 */
#include "menus/arena/ArenaRules.h"
#include "platform/text/Format.h"

std::vector<ArenaRules::SBand> ArenaRules::BandsOf(const std::vector<CConfigStaticArenaBase::CArenaReward>& prizes) {
    std::vector<SBand> bands;
    // A prize names only its last placement, so its range starts one after the previous one: final
    // placements 1, 2 and 5 give 1-1, 2-2 and 3-5. The prizes must therefore come in ascending
    // order.
    int64_t first = 1;
    for (const auto& prize : prizes) {
        bands.push_back({prize.reward, first, prize.finalPlacement, prize.isLast});
        first = prize.finalPlacement + 1;
    }
    return bands;
}

std::string ArenaRules::SBand::Text() const {
    if (isLast)
        return Format("#{0}+", first);
    return first == last ? Format("#{0}", first) : Format("#{0}-{1}", first, last);
}

ArenaRules::EEdge ArenaRules::EdgeFor(int own, int firstShown, int lastShown, bool isTopReached, bool isBottomReached,
                                      int count) {
    // The comparisons are strict, so a row at the rim of the window counts as hidden unless that
    // end of the list is reached.
    if ((firstShown < own && own < lastShown) || (isTopReached && own == 0) || (isBottomReached && own == count - 1))
        return EEdge::None;
    // In a list with rows, a player with index -1 gets the top edge and one with index `count` the
    // bottom edge.
    return own <= firstShown ? EEdge::Top : EEdge::Bottom;
}
