#pragma once
#include "data/CConfigStaticTreasureJourneyBase.h"
#include "menus/main/CPageOverMap.h"
#include "platform/animation/Tween.h"
#include "ui/screens/CCountdown.h"

class CExpirationMenuOverlay;
class CTreasureMapReward;
class CanvasGroup;
class Text;

// A map with a reward at each step and a treasure at its end. It is renewed together with the daily deals.
class CJourneyToTreasureMenu final : public CPageOverMap<CVandTabContent> {
    DESCRIBED(CJourneyToTreasureMenu)

public:
    using Step = CConfigStaticTreasureJourneyBase::CTreasureJourneyReward;

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Refresh();
    void OnClickReward(int index);

    // Steps whose claim is pending count as claimed. RewardsCount(): the treasure; one more: everything is claimed.
    static int NextStep();
    static const Step& StepAt(int index);
    static int ABTestValue(); // 0: the map at night

    const std::vector<Ref<CTreasureMapReward>>& Items() const { return items; }
    RectTransform& FinalRewardTransform() const;

protected:
    int BackTo() const override { return 0; } // the shop

private:
    void SetTimer();
    void MoveFigure(int step);

    // authored
    Ref<Text> timerText;
    Ref<CExpirationMenuOverlay> expirationOverlay;
    std::vector<Ref<CTreasureMapReward>> items; // the last one is the treasure
    std::vector<Ref<CanvasGroup>> standardBg, nicerBg;
    Ref<RectTransform> figure; // stands on the next step

    CCountdown countdown;
    int figureStep = 0;
    Tween walk; // of the figure to its next step
};
