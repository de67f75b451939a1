// What holds for all gear, whichever page shows it.
#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include <span>

enum class EItemId : int32_t;

namespace GearRules {
// Rare things first, then by group, then by what they can become. Their level plays no part, so that a thing keeps its
// place when it is forged. Below 0: a comes before b.
int Compare(EItemId a, EItemId b);

// The places on the hunter that a thing fits.
std::span<const EEquipmentSlotId> SlotsFor(EItemId item);

// Silver for a thing's next level, with the player's perks.
int FinalUpgradePrice(int level);
} // namespace GearRules
