#pragma once
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/screens/IPageWithMarkers.h"

class Button;
class CChampSelectButton;
class CPulsatingNumber;

// Everybody whom the chapters have brought so far, and what all their levels together give.
class CChampionSelectMenu final : public CVandScrollTabContent, public IPageWithMarkers {
    DESCRIBED(CChampionSelectMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Refresh();
    void RefreshMarkers() override;
    void ResolveAnimations(); // later changes are counted before the player's eyes
    void ShowHealthBonusTooltip();
    const std::vector<Ref<CChampSelectButton>>& ChampButtons() const { return champButtons; }

private:
    void ShowKnown();
    void ShowTotals();

    // authored
    Ref<Transform> buttonContainer;
    Ref<CChampSelectButton> buttonTemplate;
    Ref<CPulsatingNumber> totalLevel, healthBonus;
    Ref<Button> healthBonusInfoButton;

    int nextTotalLevelValue = 0;
    int nextHealthBonusValue = 0;
    int timesLoaded = 0; // from the third time on new totals wait until the page is opened
    std::vector<Ref<CChampSelectButton>> champButtons;
};
