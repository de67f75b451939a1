/*
 * Sets the rewards for time in the game and for daily play, and hands them out by index through
 * the base class.
 */
#include "data/CConfigStaticDailyRewards.h"
#include "data/Rows.h"

CConfigStaticDailyRewards::CConfigStaticDailyRewards() {
    using enum ERewardId;
    // The cooldowns are 5 and 10 minutes.
    entryRewards = {{{DailyRewardsFirst}, 300}, {{ChurchSupportCrate}, 600}};
    // The position is the day: index 0 is day 1, and index 6 gives two rewards.
    dailyRewards = {{{DailyRewardsDay1}},
                    {{DailyRewardsDay2}},
                    {{DailyRewardsDay3}},
                    {{LootCrateMedium}},
                    {{DailyRewardsDay5}},
                    {{DailyRewardsDay6}},
                    {{DailyRewardsDay7, ChurchSupportCrate}}};
}

const CConfigEntryReward* CConfigStaticDailyRewardsBase::GetEntryReward(int index) const {
    return EntryOrNone("Entry rewards", entryRewards, index);
}

const CConfigDailyReward* CConfigStaticDailyRewardsBase::GetDailyReward(int index) const {
    return EntryOrNone("Daily rewards", dailyRewards, index);
}
