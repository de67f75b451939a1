#pragma once
#include "menus/daily/CDailyRewardButton.h"
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CCountdown.h"

class CTrayIcon;

// Rewards for each day on which the player returns, and for the time he stays.
class CDailyRewardsMenu final : public CPageOverMap<CVandTabContent> {
    DESCRIBED(CDailyRewardsMenu)

public:
    void Init(CVandTabsMenu* menu, int newIndex) override;
    void Set(); // updates the buttons here and the icon on the map

    // Seconds; -1: none left.
    int64_t TimeToNextDaily() const;
    int64_t TimeToNextEntry() const;
    bool AllDailyClaimed() const;
    bool AllEntryClaimed() const;

private:
    using EClaimState = CDailyRewardButton::EClaimState;
    // Returns true if one can be claimed.
    bool SetStates(const std::vector<Ref<CDailyRewardButton>>& buttons, bool isDaily);
    EClaimState StateOf(int index, bool isDaily) const;
    void Claim(CDailyRewardButton& button, bool isDaily);
    void SetTimer();

    // authored
    Ref<Text> timer, getRewardText;
    Ref<CanvasGroup> timerCG;
    std::vector<Ref<CDailyRewardButton>> dailyRewards, entryRewards;
    Ref<CTrayIcon> menuButton; // the icon on the map

    CCountdown countdown;
};
