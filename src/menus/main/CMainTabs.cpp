/*
 * Addresses the pages by EPage, whose values are also the indexes into Tabs(), and decides which
 * pages are locked. OnBuild() therefore checks that the authored order matches the enum: Open(),
 * Inner() and the locks would otherwise reach the wrong page. OnEscape() is the last stop of the
 * Back key and offers to quit.
 */
#include "menus/main/CMainTabs.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/TutorialSteps.h"
#include "data/ids/EChapterId.h"
#include "menus/main/CMainMenu.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Format.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CMainTabs, CVandTabsMenu)
END

void CMainTabs::OnBuild(BuildContext& context) {
    CVandTabsMenu::OnBuild(context);
    const size_t listed = EnumValues<EPage>().size();
    // Runs to the end of the longer list, so that both a surplus page and a missing one are
    // reported. With 12 tabs for the 13 values, i = 12 compares "missing" with "TreasureJourney"
    // and reports page 13.
    for (size_t i = 0; i < std::max(Tabs().size(), listed); i++) {
        const CVandTabContent* page = i < Tabs().size() ? Tabs()[i].Content.Get() : nullptr;
        const std::string name(page ? page->Name() : "missing");
        const std::string expected = i < listed ? EnumName(static_cast<EPage>(i)) : "missing";
        if (name != expected)
            context.Error(Format("page {0} is {1}, but in CMainTabs::EPage it is {2}", i + 1, name, expected), this);
    }
}

bool CMainTabs::OnEscape() {
    if (CVandTabsMenu::OnEscape())
        return true;
    CMainMenu& menu = *CMainMenu::Instance();
    const CUiServerWaitingScreen* waiting = CBaseGame::Instance()->PersistentMenuManager().ServerWaitingScreen();
    // While input is blocked or the server is awaited, the key has no effect and no dialog
    // appears.
    if ((menu.ClickBlocker() && menu.ClickBlocker()->Active()) || (waiting && waiting->IsActive()))
        return false;
    menu.ShowQuitDialog();
    return true;
}

void CMainTabs::Open(EPage page, bool animate) { Tabs()[static_cast<size_t>(page)].Content->SwitchToThis(animate); }

void CMainTabs::LockByChapter(EPage page, bool animate) {
    // Unlocks as well as locks, by the highest chapter at the time of the call.
    LockTab(Account().playerProgress.MaxChapter < EChapterId::Chapter3, static_cast<int>(page), animate);
}

void CMainTabs::LockPerks() {
    constexpr int firstPoint = CConfigStaticBasicValues::levelUpRewards.levelsPerPerkPoint;
    const CLocalUserInfo& account = Account();
    // Index 1 is the second page inside Skills. It is locked only while all three conditions hold.
    // With a firstPoint of 5, level 5 is still locked and level 6 is open, even without the
    // tutorial.
    LockInner(EPage::Skills, 1,
              !HasCompleted(account.tutorialState, ETutorialState::MenuPerkPhaseCompleted) &&
                  account.playerLevel <= firstPoint && CConfigDebug::Switches().skipTutorial < ESkiptutorial::SkipMenu,
              false);
}

CVandTabContent* CMainTabs::Inner(EPage page, int index) {
    // The cast gives null for a page without inner tabs, and so does this method.
    auto* outer = dynamic_cast<CVandTabsMenu*>(Tabs()[static_cast<size_t>(page)].Content.Get());
    return outer && index < static_cast<int>(outer->Tabs().size())
               ? outer->Tabs()[static_cast<size_t>(index)].Content.Get()
               : nullptr;
}

void CMainTabs::LockInner(EPage page, int index, bool state, bool animate) {
    if (const CVandTabContent* inner = Inner(page, index))
        inner->ParentMenu()->LockTab(state, index, animate);
}
