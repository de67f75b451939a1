// Rules for items that all pages share.
#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "platform/core/Enum.h"
#include <span>

enum class EItemId : int32_t;

namespace GearRules {
// Sorts by rarity (rarest first), then group, then maximum power. The level doesn't count, so that an item keeps its
// position when it is upgraded. Below 0: a comes before b.
int Compare(EItemId a, EItemId b);

// The equipment slots that an item fits.
std::span<const EEquipmentSlotId> SlotsFor(EItemId item);

// Silver for an item's next level, with the player's perks.
int FinalUpgradePrice(int level);

ENUM(ERefusal, uint8_t, None, NotOwned, MaxedOut, NotEnoughParts, NotEnoughSilver)
ERefusal CheckUpgrade(EItemId id);
const char* TextKey(ERefusal refusal, EItemId id); // of the message that explains it; "" if there is none
} // namespace GearRules
