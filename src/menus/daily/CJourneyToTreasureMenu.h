#pragma once
#include "data/CConfigStaticTreasureJourneyBase.h"
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CCountdown.h"

class CExpirationMenuOverlay;
class CTreasureMapReward;
class CanvasGroup;
class Text;

// A map with a gift at each step, and a treasure at its end. It lives as long as the day's deals.
class CJourneyToTreasureMenu final : public CPageOverMap<CVandTabContent> {
    DESCRIBED(CJourneyToTreasureMenu)

public:
    using Step = CConfigStaticTreasureJourneyBase::CTreasureJourneyReward;

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Refresh();
    void OnClickReward(int index);

    // Those that are just being taken count. One after the last step: the treasure; two: all is taken.
    static int NextStep();
    static const Step& StepAt(int index);
    static int ABTestValue(); // 0: the map by night

    const std::vector<Ref<CTreasureMapReward>>& Items() const { return items; }
    RectTransform& FinalRewardTransform() const;

protected:
    int BackTo() const override { return 0; } // the shop

private:
    void SetTimer();

    // authored
    Ref<Text> timerText;
    Ref<CExpirationMenuOverlay> expirationOverlay;
    std::vector<Ref<CTreasureMapReward>> items; // the treasure last
    std::vector<Ref<CanvasGroup>> standardBg, nicerBg;
    Ref<RectTransform> hunter; // stands on the next step

    CCountdown countdown;
};
