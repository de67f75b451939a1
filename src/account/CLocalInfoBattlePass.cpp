/*
 * Copies the server's battle pass record into plain fields and raises events for premium and tier
 * changes.
 */
#include "account/CLocalInfoBattlePass.h"
#include "net/records/CTransportBattlePassData.h"

void CLocalInfoBattlePass::Replace(const std::optional<CTransportBattlePassData>& data) {
    if (!data)
        return;
    SetPremiumEnabled(data->premiumEnabled);
    Kills = data->kills;
    RewardsToClaim = data->unclaimedRewardsCount;
    SeasonEndTime = data->battlePassSeasonEndTime;
    PurchasedCount = data->purchasedBattlePassesCount;
}

void CLocalInfoBattlePass::SetPremiumEnabled(bool isEnabled) {
    premiumEnabled = isEnabled;
    if (isEnabled)
        OnPremiumRefresh.Invoke();
}

void CLocalInfoBattlePass::UpdateTierLevel(int tier) {
    Tier = tier;
    // Fires on every update with tier 4 or more, not just on the step from 3 to 4.
    if (tier >= 4)
        OnTierThreeDone.Invoke();
}
