#pragma once
#include "menus/arena/ArenaRules.h"
#include "ui/screens/CVandScrollTabContent.h"

class CArenaRewardItem;
class CArenaRewardsPooledScrollRect;
class CGetArenaDataResponse;
class CMenuSourceMarker;

// The prizes of this season, and above them the uncollected prize of the last one.
class CArenaRewardsMenu final : public CVandScrollTabContent {
    DESCRIBED(CArenaRewardsMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Set(const CGetArenaDataResponse& response);
    void Refresh();
    void button_Claim();

private:
    void ShowLastReward();
    void EndLastReward();
    float LastRewardHeight() const; // including the gap below it

    // authored
    Ref<CArenaRewardItem> lastRewardItem;
    Ref<Button> claimBtn;
    Ref<CMenuSourceMarker> marker;

    Ref<CArenaRewardsPooledScrollRect> pool;
    std::vector<ArenaRules::SBand> rewards;
    ERewardId lastReward = ERewardId::None; // of the last season, until it is collected
    int64_t lastPlacement = 0;
};
