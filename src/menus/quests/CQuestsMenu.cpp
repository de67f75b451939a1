/*
 * Keeps the quest elements on the map in step with the account: the marker for new quests gives
 * way to the number of claimable ones. RefreshNewMarker runs after a change of that number and
 * after each refresh of the account's quests. Opening the menu marks the quests as seen.
 */
#include "menus/quests/CQuestsMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/ids/EChapterId.h"
#include "platform/ui/Button.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CTrayIcon.h"

DESCRIBE(CQuestsMenu, CPageOverMap<CVandTabsMenu>)
    FIELDS(newQuestsMarker, completeMarker, trayIcon)
    HANDLERS(Exit)
END

void CQuestsMenu::Init(CVandTabsMenu* menu, int index) {
    // Created before the base Init, so that a page asking for SharedPool() from then on doesn't
    // get null.
    sharedPool = std::make_shared<CScrollRectPoolBase::SPoolList>();
    CPageOverMap::Init(menu, index);
    if (newQuestsMarker)
        newQuestsMarker->Init();
    if (completeMarker)
        completeMarker->ValueChanged += Bind<&CQuestsMenu::RefreshNewMarker>(this);
    Account().quests.OnRefreshQuests += Bind<&CQuestsMenu::RefreshNewMarker>(this);
    if (trayIcon)
        CButtonDebugger::OnClickAddListener(trayIcon->Get<Button>(), Bind<&CQuestsMenu::button_Open>(this));
    RefreshNewMarker();
}

void CQuestsMenu::RefreshNewMarker() {
    if (trayIcon)
        trayIcon->SetActive(Account().HasReachedChapter(EChapterId::Chapter2));
    // With new quests and a count of 2 the new marker gets 0, with a count of 0 it gets 1.
    const bool isFull = completeMarker && completeMarker->Value() != 0;
    if (newQuestsMarker)
        newQuestsMarker->SetValue(Account().quests.AreNew() && !isFull ? 1 : 0);
}

void CQuestsMenu::Open() {
    CPageOverMap::Open();
    if (!Account().quests.AreNew())
        return;
    // Must precede the refresh, which reads AreNew() again.
    Account().quests.Seen();
    RefreshNewMarker();
}

void CQuestsMenu::Lock(bool state) {
    CPageOverMap::Lock(state);
    if (completeMarker)
        completeMarker->SetInvisible(state);
    if (newQuestsMarker)
        newQuestsMarker->SetInvisible(state);
}
