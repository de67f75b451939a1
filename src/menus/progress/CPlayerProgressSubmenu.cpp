/*
 * Feeds a progress track with the player's levels. The level seen last starts at the account's
 * playerLevel, while the line's value can be higher, and the difference is what remains to be
 * shown.
 */
#include "menus/progress/CPlayerProgressSubmenu.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"

DESCRIBE(CPlayerProgressSubmenu, CProgressTrack)
END

CRewardClaims::SName CPlayerProgressSubmenu::NameOf(int rewardId) const {
    return {CRewardClaims::EKind::Level, rewardId};
}

// Includes levels from the last run that haven't been shown yet.
int CPlayerProgressSubmenu::LineValue() const { return Account().GetRealLevel(); }

// The chapter is ignored, since there is just one player level. The value is taken from the
// account at the first call and then kept by this object.
int& CPlayerProgressSubmenu::Seen(EChapterId) {
    if (!seenLevel)
        seenLevel = Account().playerLevel;
    return *seenLevel;
}

void CPlayerProgressSubmenu::InitRewards() {
    // Rewards beyond the end of the line, such as one for level 121, are left out.
    for (const auto& [id, reward] : CConfigGameValues::rewards().rewardsForPlayerLevel)
        if (reward.Level <= Levels())
            AddReward(static_cast<int>(id), reward);
}

bool CPlayerProgressSubmenu::HasClaimed(int rewardId) const {
    return Account().HasClaimedReward(static_cast<ERewardForLevel>(rewardId));
}
