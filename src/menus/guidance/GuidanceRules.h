// Decides where a quest can be completed, from the player's account alone.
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
    int level; // a room or a hero level
    bool operator==(const SMilestone&) const = default;
};

// Unclaimed rewards
bool IsScrapCrateFull();
std::optional<SMilestone> ChapterReward(bool inHeroMode, bool onlyCrates);
std::optional<int> LevelReward(bool onlyCrates);
std::string ClaimableQuest(EQuestType type); // returns its guid, or an empty text

// Possible upgrades. Equipped items come first, then weapons, then armour.
EItemId ItemToUpgrade();
EChampionId ChampionToUpgrade();

// Rewards for ads
std::string QuestToDouble();
std::vector<std::string> Deals(bool forAd); // guids of daily deals
struct SJourney {
    std::optional<int> step; // none: the treasure at the end
};
std::optional<SJourney> JourneyForAd();
std::optional<int> TierToDouble(int passId, const std::function<bool(int)>& isClaimed);
EBoosterId BoosterForAd();
bool HasEnergyForAd();
} // namespace GuidanceRules
