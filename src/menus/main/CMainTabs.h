#pragma once
#include "ui/screens/CVandTabsMenu.h"

// All pages of the main menu, one of them open. The first five have a button on the task bar.
class CMainTabs final : public CVandTabsMenu {
    DESCRIBED(CMainTabs)

public:
    INNER_ENUM(EPage, int32_t, Shop, Gear, Map, Champions, Arena, Skills, BattlePass, Progress, Quests, DailyRewards,
               LuckyWheel, Boosters, TreasureJourney)

    void OnBuild(BuildContext& context) override;
    bool OnEscape() override;
    void Open(EPage page, bool animate = true);
    using CVandTabsMenu::Open;
    // Champions and the arena are unlocked in the third chapter.
    void LockByChapter(EPage page, bool animate);
    // Perks are unlocked with the first perk point, at the latest after the tutorial on skills.
    void LockPerks();
    // A page inside another page, such as the second one of Progress; null if it doesn't exist.
    CVandTabContent* Inner(EPage page, int index);
    void LockInner(EPage page, int index, bool state, bool animate);
};
