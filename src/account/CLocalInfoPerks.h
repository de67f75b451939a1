#pragma once
#include "data/ids/EPerkId.h"
#include <vector>

// The perks that the player owns.
class CLocalInfoPerks {
public:
    bool HasPerk(EPerkId perk) const { return Contains(perks, perk); }
    void Add(EPerkId perk) {
        if (!HasPerk(perk))
            perks.push_back(perk);
    }

    std::vector<EPerkId> perks;
};
