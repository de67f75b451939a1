#pragma once
#include "platform/maths/Maths.h"
#include "ui/screens/CVandTabContent.h"

class CBattleHintArrow;
class CBonusPackManager;
class CMultiImage;
class CProgressDisplay;
class CScrapCrate;
class CStatsBar;
class CTweener;
class Text;
struct CTransportUserInfo;

// The page that one comes home to: from here the battles begin.
class CMapMenu final : public CVandTabContent {
    DESCRIBED(CMapMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void OnOpenEnd() override;
    void Refresh(); // which battles can be paid
    void ShowBattleButtons(bool state);
    // What the last run brought, shown step by step.
    void Resolve(const CTransportUserInfo& newUserInfo, std::function<void()> onComplete);
    void ActivateBattleHintArrow(bool state);
    void EmphasizeHeroBattle(std::function<void()> onCompleteSwitch);

    CStatsBar* Stats() const { return stats.Get(); }
    CProgressDisplay* ProgressDisplay() const { return progressDisplay.Get(); }
    CBonusPackManager* BonusPacks() const { return bonusPackManager.Get(); }
    RectTransform& BattleButtonTransform() const;
    RectTransform& HeroBattleButtonTransform() const;
    RectTransform& ScrapCratePosition() const;

    void button_Battle();
    void button_HeroBattle();
    void button_Settings();

private:
    void Pulse(Button& button, bool state);

    // authored
    Ref<Button> battleButton, heroBattleButton;
    Ref<Text> battleCost, heroBattleCost, heroBattleLevel;
    Ref<CStatsBar> stats;
    Ref<CProgressDisplay> progressDisplay;
    Ref<CScrapCrate> scrapCrate;
    Ref<CBattleHintArrow> battleHintArrow;
    Ref<CBonusPackManager> bonusPackManager;
    Color battleWords, olderWords; // on the battle button, of the highest chapter and of those before it

    Vec3 battleButtonOriginalPosition;
};
