// Whether a champion can be upgraded, and why not. Button, badge and message all ask here.
#pragma once
#include "data/CAccountRules.h"
#include "data/ids/EChampionId.h"
#include "platform/core/Enum.h"

struct CChampionPrice;
struct SChampionUpgradeCost;

namespace ChampionRules {
constexpr int highestLevel = CAccountRules::highestChampionLevel;

ENUM(ERefusal, uint8_t, None, NotOwned, MaxedOut, PlayerLevelTooLow, NotEnoughHolyWater, NotEnoughSilver)

int LevelCap(); // no champion exceeds the player's level
const SChampionUpgradeCost& NextLevelCost(EChampionId id);
ERefusal CheckUpgrade(EChampionId id);
const char* TextKey(ERefusal refusal); // of the message that explains it; "" if there is none
bool CanPay(const CChampionPrice& price);
} // namespace ChampionRules
