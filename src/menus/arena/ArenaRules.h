// What the arena's pages decide, as plain functions.
#pragma once
#include "data/CConfigStaticArenaBase.h"
#include <string>

namespace ArenaRules {
// The places that earn a prize, both included; after the last one: everybody.
struct SBand {
    ERewardId reward;
    int64_t first;
    int64_t last;
    bool isLast;

    bool Holds(int64_t place) const { return place >= first && (isLast || place <= last); }
    std::string Words() const; // "#1", "#3-5", "#11+"
};
std::vector<SBand> BandsOf(const std::vector<CConfigStaticArenaBase::CArenaReward>& prizes);

// Where one's own row is pinned while it can't be seen in the list.
enum class EEdge { None, Top, Bottom };
EEdge EdgeFor(int own, int firstShown, int lastShown, bool isTopReached, bool isBottomReached, int count);
} // namespace ArenaRules
