#pragma once
#include "menus/daily/CDailyRewardButton.h"
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CCountdown.h"

class CTrayIcon;

// A gift for every day that one comes back, and some for staying a while.
class CDailyRewardsMenu final : public CPageOverMap<CVandTabContent> {
    DESCRIBED(CDailyRewardsMenu)

public:
    void Init(CVandTabsMenu* menu, int newIndex) override;
    void Set(); // what can be taken now, here and on the map

    // Seconds; -1: there are no more
    int64_t TimeToNextDaily() const;
    int64_t TimeToNextEntry() const;
    bool AllDailyClaimed() const;
    bool AllEntryClaimed() const;

private:
    using EClaimState = CDailyRewardButton::EClaimState;
    bool SetStates(const std::vector<Ref<CDailyRewardButton>>& buttons, bool isDaily); // true: one of them can be taken
    EClaimState StateOf(int index, bool isDaily) const;
    void Claim(CDailyRewardButton& button, bool isDaily);
    void SetTimer();

    // authored
    Ref<Text> timer, getRewardText;
    Ref<CanvasGroup> timerCG;
    std::vector<Ref<CDailyRewardButton>> dailyRewards, entryRewards;
    Ref<CTrayIcon> menuButton; // on the map

    CCountdown countdown;
};
