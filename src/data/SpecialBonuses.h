#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/EItemSpecialBonus.h"
#include "platform/core/OrderedMap.h"
#include <span>

enum class EItemId : int32_t;

using SpecialBonuses = OrderedMap<EItemSpecialBonus, float>; // in the order in which the types first appeared

struct SOwnedChampion {
    EChampionId id;
    int level; // from 0
};

// Sums the special bonuses of the selected champion, his armour and his attachments, and those of other owned champions
// that apply to all.
SpecialBonuses GetSpecialBonuses(EChampionId playedChampion, std::span<const SOwnedChampion> champions,
                                 std::span<const EItemId> equipped);
