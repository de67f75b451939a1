#pragma once
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticItemBase.h"
#include "data/CConfigStaticLuckyWheelBase.h"
#include "data/CConfigStaticRewardsBase.h"
#include "data/ids/EBoosterEffectType.h"
#include "data/ids/EProductId.h"
#include <array>
#include <span>

// What an account's things cost and bring between the runs. The menus and the game server count with these same
// functions.
class CAccountRules {
public:
    // --- Gear
    // Silver for an item's next level. Each of the two perks for businessmen takes something off.
    static int GetUpgradePrice(const CConfigStaticItemBase::SLevelUpThreshold& threshold, int businessmanPerks);
    static int GetSilverForUpgradeAd(EChapterId maxSeenChapter);
    static constexpr int highestChampionLevel = 80; // as the player reads it, from 1
    // For all hunters, by every level of every one of them.
    static int GetHealthPerChampionLevel(bool isInGoodShape);

    // --- Levels
    static int GetSkillPointsPerLevel(bool isGoodStudent);

    // --- Energy
    static int GetMaxEnergy(bool hasMore, bool hasEvenMore, bool hasPremiumPass);
    static int GetTimeToNextEnergy(bool hasSpeedPerk); // seconds

    // --- Boosters
    static float GetBattlePassShare(int purchasedPasses); // what passes once bought add to each income, for ever
    static float GetBoosterShare(EBoosterEffectType effect, int purchasedPasses, std::span<const EBoosterId> running);

    // --- In a run, for gold
    static constexpr int revivePrice = 30;
    static constexpr int coachPrice = 40; // for each ability
    static constexpr int reshufflePrice = 25;

    // --- Shop
    static constexpr int freeGiftsPerDay = 3; // the first for nothing, the others for an ad
    struct SPoints {
        int skill = 0, perk = 0;
    };
    static SPoints GetPointsOf(EProductId specialPack); // each pack has more than the one before; none of others

    // --- Battle pass
    static constexpr int tierPrice = 100; // gold
    static constexpr int killsPerTier = 250;
    static constexpr int killsPerExtraReward = 600; // after the last tier
    static constexpr int passTiers = 24;
    static constexpr int killsOfPass = killsPerTier * (passTiers - 1);
    static int GetPassTier(int kills);     // from 1
    static int GetExtraRewards(int kills); // reached
    // Extra rewards count among the claimed free ones.
    static int GetUnclaimedPassRewards(int kills, int claimedFree, int claimedPremium, bool hasPremiumPass);

    // --- Milestones
    struct SProgress {
        EChapterId maxChapter; // the highest unlocked one
        int completedRooms;    // in it
    };
    static int GetCompletedRooms(EChapterId chapter, const SProgress& progress);
    static bool IsReached(const CConfigStaticRewardsBase::CRewardForChapterMilestone& milestone,
                          const SProgress& progress, int heroLevel);

    // --- Lucky wheel
    static constexpr std::array wheelBets{1, 2, 3, 5, 10, 20, 50, 100}; // spins at once
    static int GetWheelPrize(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& part, int bet, EChapterId maxChapter);
};
