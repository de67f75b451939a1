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
    static int GetUpgradePrice(const CConfigStaticItemBase::SLevelUpThreshold& pThreshold, int pBusinessmanPerks);
    static int GetSilverForUpgradeAd(EChapterId pMaxSeenChapter);
    static constexpr int highestHunterLevel = 80; // as the player reads it, from 1
    // For all hunters, by every level of every one of them.
    static int GetHealthPerHunterLevel(bool pIsInGoodShape);

    // --- Levels
    static int GetSkillPointsPerLevel(bool pIsGoodStudent);

    // --- Energy
    static int GetMaxEnergy(bool pHasMore, bool pHasEvenMore, bool pHasPremiumPass);
    static int GetTimeToNextEnergy(bool pHasSpeedPerk); // seconds

    // --- Boosters
    static float GetBattlePassShare(int pPurchasedPasses); // what passes once bought add to each income, for ever
    static float GetBoosterShare(EBoosterEffectType pEffect, int pPurchasedPasses,
                                 std::span<const EBoosterId> pRunning);

    // --- In a run, for gold
    static constexpr int revivePrice = 30;
    static constexpr int coachPrice = 40; // for each ability
    static constexpr int reshufflePrice = 25;

    // --- Shop
    static constexpr int freeGiftsPerDay = 3; // the first for nothing, the others for an ad
    struct SPoints {
        int skill = 0, perk = 0;
    };
    static SPoints GetPointsOf(EProductId pSpecialPack); // each pack has more than the one before; none of others

    // --- Battle pass
    static constexpr int tierPrice = 100; // gold
    static constexpr int killsPerTier = 250;
    static constexpr int killsPerExtraReward = 600; // after the last tier
    static constexpr int passTiers = 24;
    static constexpr int killsOfPass = killsPerTier * (passTiers - 1);
    static int GetPassTier(int pKills);     // from 1
    static int GetExtraRewards(int pKills); // reached
    // Extra rewards count among the claimed free ones.
    static int GetUnclaimedPassRewards(int pKills, int pClaimedFree, int pClaimedPremium, bool pHasPremiumPass);

    // --- Milestones
    struct SProgress {
        EChapterId maxChapter; // the highest unlocked one
        int completedRooms;    // in it
    };
    static int GetCompletedRooms(EChapterId pChapter, const SProgress& pProgress);
    static bool IsReached(const CConfigStaticRewardsBase::CRewardForChapterMilestone& pMilestone,
                          const SProgress& pProgress, int pHeroLevel);

    // --- Lucky wheel
    static constexpr std::array wheelBets{1, 2, 3, 5, 10, 20, 50, 100}; // spins at once
    static int GetWheelPrize(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& pPart, int pBet,
                             EChapterId pMaxChapter);
};
