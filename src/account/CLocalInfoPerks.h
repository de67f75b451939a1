#pragma once
#include "data/ids/EPerkId.h"
#include <algorithm>
#include <vector>

// The perks that the player owns.
class CLocalInfoPerks {
public:
    bool HasPerk(EPerkId perk) const { return std::ranges::count(perks, perk) > 0; }
    void Add(EPerkId perk) {
        if (!HasPerk(perk))
            perks.push_back(perk);
    }

    std::vector<EPerkId> perks;
};
