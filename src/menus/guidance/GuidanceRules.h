// Where a quest can be done, chosen by what the player has. Nothing here knows a page.
#pragma once
#include "data/ids/EBoosterId.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EQuestType.h"
#include <functional>
#include <optional>
#include <string>
#include <vector>

enum class EItemId : int32_t;

namespace GuidanceRules {
struct SMilestone {
    EChapterId chapter;
    int level; // its room, or its hero level
    bool operator==(const SMilestone&) const = default;
};

// Rewards that wait
bool IsScrapCrateFull();
std::optional<SMilestone> ChapterReward(bool inHeroMode, bool onlyCrates);
std::optional<int> LevelReward(bool onlyCrates);
std::string ClaimableQuest(EQuestType type); // its guid; empty: none

// What can grow: what he wears first, then weapons, then armour.
EItemId ItemToUpgrade();
EChampionId ChampionToUpgrade();

// What an ad brings
std::string QuestToDouble();
std::vector<std::string> Deals(bool forAd); // of the day, by guid
struct SJourney {
    std::optional<int> step; // none: the treasure itself
};
std::optional<SJourney> JourneyForAd();
std::optional<int> TierToDouble(int passId, const std::function<bool(int)>& isClaimed);
EBoosterId BoosterForAd();
bool HasEnergyForAd();
} // namespace GuidanceRules
