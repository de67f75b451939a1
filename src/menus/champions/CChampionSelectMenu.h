#pragma once
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/screens/IPageWithMarkers.h"

class Button;
class CChampSelectButton;
class CPulsatingNumber;

// All champions of the chapters reached so far, and the bonus for the sum of their levels.
class CChampionSelectMenu final : public CVandScrollTabContent, public IPageWithMarkers {
    DESCRIBED(CChampionSelectMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Refresh();
    void RefreshMarkers() override;
    void ResolveAnimations(); // counts to the current totals
    void ShowHealthBonusTooltip();
    const std::vector<Ref<CChampSelectButton>>& ChampButtons() const { return champButtons; }

private:
    void ShowUnlocked();
    void ShowTotals();

    // authored
    Ref<Transform> buttonContainer;
    Ref<CChampSelectButton> buttonTemplate;
    Ref<CPulsatingNumber> totalLevel, healthBonus;
    Ref<Button> healthBonusInfoButton;

    int nextTotalLevelValue = 0;
    int nextHealthBonusValue = 0;
    int timesLoaded = 0; // at most 2; from then on, new totals are shown only when the page opens
    std::vector<Ref<CChampSelectButton>> champButtons;
};
