#pragma once
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticItemBase.h"
#include "data/CConfigStaticLuckyWheelBase.h"
#include "data/CConfigStaticRewardsBase.h"
#include "data/ids/EBoosterEffectType.h"
#include <span>

// What an account's things cost and bring between the runs. The menus and the game server count with these same
// functions.
class CAccountRules {
public:
    // --- Gear
    // Silver for an item's next level. Each of the two perks for businessmen takes something off.
    static int GetUpgradePrice(const CConfigStaticItemBase::SLevelUpThreshold& pThreshold, int pBusinessmanPerks);
    static int GetSilverForUpgradeAd(EChapterId pMaxSeenChapter);

    // --- Energy
    static int GetMaxEnergy(int pMoreEnergyPerks, bool pHasPremiumPass);
    static int GetTimeToNextEnergy(bool pHasSpeedPerk); // seconds

    // --- Boosters
    static float GetBattlePassShare(int pPurchasedPasses); // what passes once bought add to each income, for ever
    static float GetBoosterShare(EBoosterEffectType pEffect, int pPurchasedPasses,
                                 std::span<const EBoosterId> pRunning);

    // --- Battle pass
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
    static int GetWheelPrize(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& pPart, int pBet,
                             EChapterId pMaxChapter);
};
