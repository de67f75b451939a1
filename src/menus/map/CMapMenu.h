#pragma once
#include "platform/maths/Maths.h"
#include "ui/screens/CVandTabContent.h"

class CBattleHintArrow;
class CBonusPackManager;
class CProgressDisplay;
class CScrapCrate;
class CStatsBar;
class Text;
struct CTransportUserInfo;

// The map, the first page of the main menu. Battles start here.
class CMapMenu final : public CVandTabContent {
    DESCRIBED(CMapMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void OnOpenEnd() override;
    void Refresh(); // after a change of energy or chapter
    void ShowBattleButtons(bool state);
    // Animates the results of the last run.
    void Resolve(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> onComplete);
    void ActivateBattleHintArrow(bool state);
    void EmphasizeHeroBattle(std::function<void()> onCompleteSwitch);

    CStatsBar* Stats() const { return stats.Get(); }
    CProgressDisplay* ProgressDisplay() const { return progressDisplay.Get(); }
    CBonusPackManager* BonusPacks() const { return bonusPackManager.Get(); }
    RectTransform& BattleButtonTransform() const;
    RectTransform& HeroBattleButtonTransform() const;
    RectTransform& ScrapCratePosition() const;
    // Where something flies that `part` of the map receives: while another page is open, to the map's icon on the task
    // bar.
    Transform& TargetOf(Transform& part) const;

    void button_Battle();
    void button_HeroBattle();
    void button_Settings();

private:
    void Pulse(Button& button, bool state);
    Routine ShowResults(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> onComplete);

    // authored
    Ref<Button> battleButton, heroBattleButton;
    Ref<Text> battleCost, heroBattleCost, heroBattleLevel;
    Ref<CStatsBar> stats;
    Ref<CProgressDisplay> progressDisplay;
    Ref<CScrapCrate> scrapCrate;
    Ref<CBattleHintArrow> battleHintArrow;
    Ref<CBonusPackManager> bonusPackManager;
    Ref<Transform> taskbarIcon;
    Color battleTextColor, olderBattleTextColor; // for the highest chapter and for earlier ones

    Vec3 battleButtonOriginalPosition;
};
