// Rules of the arena's pages, as plain functions.
#pragma once
#include "data/CConfigStaticArenaBase.h"
#include <string>

namespace ArenaRules {
// A range of placements with the same prize, both ends included. The last one has no upper end.
struct SBand {
    ERewardId reward;
    int64_t first;
    int64_t last;
    bool isLast;

    bool Holds(int64_t placement) const { return placement >= first && (isLast || placement <= last); }
    std::string Text() const; // "#1", "#3-5", "#11+"
};
std::vector<SBand> BandsOf(const std::vector<CConfigStaticArenaBase::CArenaReward>& prizes);

// The edge of the list at which the player's own row is pinned while it is scrolled out of view.
enum class EEdge { None, Top, Bottom };
EEdge EdgeFor(int own, int firstShown, int lastShown, bool isTopReached, bool isBottomReached, int count);
} // namespace ArenaRules
