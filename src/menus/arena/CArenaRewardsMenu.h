#pragma once
#include "menus/arena/ArenaRules.h"
#include "ui/screens/CVandScrollTabContent.h"

class CArenaRewardItem;
class CArenaRewardsPooledScrollRect;
class CGetArenaDataResponse;
class CMenuSourceMarker;

// What the season will bring, and above it what the last one has brought.
class CArenaRewardsMenu final : public CVandScrollTabContent {
    DESCRIBED(CArenaRewardsMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Set(const CGetArenaDataResponse& answer);
    void Refresh();
    void button_Claim();

private:
    void ShowLastReward();
    void EndLastReward();
    float LastRewardHeight() const; // with the gap below it

    // authored
    Ref<CArenaRewardItem> lastRewardItem;
    Ref<Button> claimBtn;
    Ref<CMenuSourceMarker> marker;

    Ref<CArenaRewardsPooledScrollRect> pool;
    std::vector<ArenaRules::SBand> rewards;
    ERewardId lastReward = ERewardId::None; // of the last season, while it waits
    int64_t lastPlacement = 0;
};
