#pragma once
#include "engine/CEvent.h"
#include <cstdint>
#include <optional>

struct CTransportBattlePassData;

// The current season's battle pass.
class CLocalInfoBattlePass {
public:
    void Replace(const std::optional<CTransportBattlePassData>& data); // without data: changes nothing
    bool PremiumEnabled() const { return premiumEnabled; }
    void SetPremiumEnabled(bool isEnabled);
    void UpdateTierLevel(int tier);
    void SetSeasonEnd(int64_t time) { SeasonEndTime = time; }

    int Kills = 0;
    int RewardsToClaim = 0;
    int SeasonId = 0;
    int Tier = 0;
    int PurchasedCount = 0; // in all seasons
    int64_t LastSeenTime = 0;
    int64_t SeasonEndTime = -1;
    CEvent<> OnPremiumRefresh; // premium is on
    CEvent<> OnTierThreeDone;

private:
    bool premiumEnabled = false;
};
