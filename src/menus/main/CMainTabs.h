#pragma once
#include "ui/screens/CVandTabsMenu.h"

// All pages of the main menu, one of them open. The first five stand on the task bar.
class CMainTabs final : public CVandTabsMenu {
    DESCRIBED(CMainTabs)

public:
    INNER_ENUM(EPage, int32_t, Shop, Gear, Map, Champions, Arena, Skills, BattlePass, Progress, Quests, DailyRewards,
               LuckyWheel, Boosters, TreasureJourney)

    bool OnEscape() override;
    bool SwitchTabs(int tabIndex, bool animate) override;
    void Open(EPage page, bool animate = true);
    using CVandTabsMenu::Open;
    // Champions and arena are there from the third chapter on.
    void LockByChapter(EPage page, bool animate);
    // Perks come with the first point for one, at the latest after the lesson on skills.
    void LockPerks();
    // A page within a page, such as the second one of Progress; null where there is none yet.
    CVandTabContent* Inner(EPage page, int place);
    void LockInner(EPage page, int place, bool state, bool animate);
};
