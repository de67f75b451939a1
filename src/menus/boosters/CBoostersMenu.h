#pragma once
#include "data/ids/EBoosterId.h"
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CVandScrollTabContent.h"

class CBoosterMenuItem;
class CBoostersBattlePassBar;
class CBoostersPack;
class CMenuSourceMarker;
class CTrayIcon;
class Text;

// Boosters raise the income of battles for half an hour each. The page also shows their totals.
class CBoostersMenu final : public CPageOverMap<CVandScrollTabContent> {
    DESCRIBED(CBoostersMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void Refresh();
    void RefreshIn(float seconds) { StartRoutine(RefreshLater(seconds)); }
    void ScrollToFreeItems(std::function<void()> onComplete) { ScrollTo(0.5f, std::move(onComplete)); }
    CBoosterMenuItem* GetBooster(EBoosterId id) const;

private:
    void SetTotals();
    Routine RefreshLater(float seconds);

    // authored
    Ref<CBoostersPack> pack;
    Ref<CBoostersBattlePassBar> battlePassBar;
    std::vector<Ref<CBoosterMenuItem>> boosterItems;
    Ref<Text> totalSilverBonus, totalXpBonus, totalScrapBonus;

    Ref<CTrayIcon> trayIcon;
    Ref<CMenuSourceMarker> marker; // on the map: a free booster waits
};
