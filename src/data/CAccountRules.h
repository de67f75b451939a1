#pragma once
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticItemBase.h"
#include "data/CConfigStaticLuckyWheelBase.h"
#include "data/CConfigStaticRewardsBase.h"
#include "data/ids/EBoosterEffectType.h"
#include "data/ids/EProductId.h"
#include <array>
#include <span>

// Costs and yields of an account between battles. The menus and the game server use the same functions.
class CAccountRules {
public:
    // --- Items
    // Silver for an item's next level. Each of the two Businessman perks lowers it.
    static int GetUpgradePrice(const CConfigStaticItemBase::SLevelUpThreshold& threshold, int businessmanPerks);
    static int GetSilverForUpgradeAd(EChapterId maxSeenChapter);
    static constexpr int highestChampionLevel = 80; // as shown to the player, from 1
    // Every level of any champion adds this health to all champions.
    static int GetHealthPerChampionLevel(bool isInGoodShape);

    // --- Levels
    static int GetSkillPointsPerLevel(bool isGoodStudent);

    // --- Energy
    static constexpr int premiumPassEnergy = 5; // added to the energy limit
    static int GetMaxEnergy(bool hasMore, bool hasEvenMore, bool hasPremiumPass);
    static int GetTimeToNextEnergy(bool hasSpeedPerk); // seconds

    // --- Boosters
    static float GetBattlePassShare(int purchasedPasses); // lasting bonus on all income, from the passes bought so far
    static float GetBoosterShare(EBoosterEffectType effect, int purchasedPasses, std::span<const EBoosterId> running);

    // --- In a run, for gold
    static constexpr int revivePrice = 30;
    static constexpr int coachPrice = 40; // per ability
    static constexpr int reshufflePrice = 25;

    // --- Shop
    static constexpr int freeDealsPerDay = 3; // the first is free, the others cost an ad
    struct SPoints {
        int skill = 0, perk = 0;
    };
    // Each pack has more than the previous one; 0 for other products.
    static SPoints GetPointsOf(EProductId specialPack);

    // --- Battle pass
    static constexpr int tierPrice = 100; // gold
    static constexpr int killsPerTier = 250;
    static constexpr int killsPerExtraReward = 600; // after the last tier
    static constexpr int passTiers = 24;
    static constexpr int killsOfPass = killsPerTier * (passTiers - 1);
    static int GetPassTier(int kills);     // from 1
    static int GetExtraRewards(int kills); // extra rewards reached
    // `claimedFree` includes extra rewards.
    static int GetUnclaimedPassRewards(int kills, int claimedFree, int claimedPremium, bool hasPremiumPass);

    // --- Milestones
    struct SProgress {
        EChapterId maxChapter; // highest unlocked chapter
        int completedRooms;    // in that chapter
    };
    static int GetCompletedRooms(EChapterId chapter, const SProgress& progress);
    static bool IsReached(const CConfigStaticRewardsBase::CRewardForChapterMilestone& milestone,
                          const SProgress& progress, int heroLevel);

    // --- Lucky wheel
    static constexpr std::array wheelBets{1, 2, 3, 5, 10, 20, 50, 100}; // spins per turn
    static int GetWheelPrize(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& part, int bet, EChapterId maxChapter);
};
