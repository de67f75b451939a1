#include "menus/main/CMainTabs.h"
#include "account/CLocalUserInfo.h"
#include "menus/main/CMainMenu.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CMainTabs, CVandTabsMenu)
END

bool CMainTabs::OnEscape() {
    if (CVandTabsMenu::OnEscape())
        return true;
    CMainMenu& menu = *CMainMenu::Instance();
    if (menu.ClickBlocker() && menu.ClickBlocker()->Active())
        return false;
    menu.ShowQuitDialog();
    return true;
}

void CMainTabs::Open(EPage page, bool animate) {
    Tabs()[static_cast<size_t>(page)].Content->SwitchToThis(animate, false);
}

void CMainTabs::LockByChapter(EPage page, bool animate) {
    LockTab(Account().playerProgress.MaxChapter < EChapterId::Chapter3, static_cast<int>(page), animate);
}
