/*
 * Runs a set of tabs, and is itself a page, so menus can be nested. SwitchTabs() updates the
 * buttons and activeTab at once and starts the slides; OpenLate() opens the new page a frame
 * later, and FinishSwitch() closes the old one when its slide ends. Until then isSwitching refuses
 * further switches. Init() must run before the rest, as it initialises the pages and chooses the
 * first tab, which stays closed until Open().
 */
#include "ui/screens/CVandTabsMenu.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "menus/main/CMainMenu.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"
#include "platform/ui/Canvas.h"
#include "ui/widgets/CClickBlocker.h"

DESCRIBE(CVandTabsMenu::TabData)
    FIELDS(Content, Button, Locked)
END

DESCRIBE(CVandTabsMenu, CVandTabContent)
    FIELDS(tabs, defaultTab, swipeThreshold, changeMenuSound)
END

void CVandTabsMenu::Init(CVandTabsMenu* menu, int newIndex) {
    // The base calls the virtual Close(), which reaches the active page before that page's own
    // Init() below.
    CVandTabContent::Init(menu, newIndex);
    for (size_t i = 0; i < tabs.size(); i++) {
        const int index = static_cast<int>(i);
        tabs[i].Content->Init(this, index);
        if (tabs[i].Button)
            CButtonDebugger::OnClickAddListener(tabs[i].Button.Get(),
                                                Bind(this, [this, index] { SwitchTabs(index, true); }));
    }
    swipeEnabled = true;
    activeTab = FirstTab();
}

void CVandTabsMenu::Open() {
    CVandTabContent::Open();
    if (!Has(activeTab))
        return;
    tabs[activeTab].Content->Open();
    for (const TabData& tab : tabs)
        if (tab.Button)
            tab.Button->SetClosed();
    if (tabs[activeTab].Button)
        tabs[activeTab].Button->SetOpened();
    // The locked page has just been opened, so it is visible while the default tab replaces it.
    if (tabs[activeTab].Locked)
        SwitchTabs(-1, true);
}

void CVandTabsMenu::Close() {
    if (Has(activeTab)) {
        tabs[activeTab].Content->OnCloseStart();
        tabs[activeTab].Content->Close();
        if (tabs[activeTab].Button)
            tabs[activeTab].Button->SetClosed();
    }
    CVandTabContent::Close();
}

bool CVandTabsMenu::OnEscape() {
    if (!IsOpened())
        return false;
    // Pages are asked in tab order and the first to handle the key wins. Closed pages are asked
    // too; a nested menu declines by itself when closed.
    for (const TabData& tab : tabs)
        if (tab.Content->OnEscape())
            return true;
    return false;
}

bool CVandTabsMenu::SwitchTabs(int tabIndex, bool animate) {
    // Resolved before the comparison, so that asking for the default tab while it is active
    // changes nothing.
    if (tabIndex == -1)
        tabIndex = defaultTab;
    if (isSwitching || tabIndex == activeTab)
        return false;
    if (!Has(tabIndex)) {
        Log::Error("Tab index " + ToText(tabIndex) + " is out of range.", this);
        return false;
    }
    const TabData& next = tabs[tabIndex];
    const TabData& last = tabs[activeTab];
    if (next.Locked) {
        next.Content->LockedMessage();
        return false;
    }
    // Set before any page is notified, so a SwitchTabs() call from OnCloseStart() is refused.
    isSwitching = true;
    if (next.Button)
        next.Button->SetOpened();
    if (last.Button)
        last.Button->SetClosed();
    last.Content->OnCloseStart();
    const int previous = activeTab;
    // Must change before `finish` can run, since FinishSwitch() takes activeTab as the new page
    // and gets the old one as its argument.
    activeTab = tabIndex;
    next.Content->SwitchAnimationRunning = last.Content->SwitchAnimationRunning = true;

    const auto finish = Bind(this, [this, previous] { FinishSwitch(previous); });
    // Without animation the old page closes right here, and OnOpenEnd() runs before OpenLate() has
    // opened the new page.
    if (!animate)
        finish();
    else if (tabIndex > previous) {
        last.Content->AnimateUpwardClose(finish);
        next.Content->AnimateUpwardOpen();
    } else {
        last.Content->AnimateDownwardClose(finish);
        next.Content->AnimateDownwardOpen();
    }
    if (!CBaseGame::IsNull())
        CBaseGame::Instance()->PersistentMenuManager().FadeTooltips(); // their subject is no longer visible
    if (changeMenuSound && !CMainMenu::IsNull())
        CMainMenu::Instance()->PlaySound(*changeMenuSound);
    CTimerExtensionsForBehaviour::Timer(
        *this, [this, tabIndex] { OpenLate(tabIndex); }, 0.00001f, false);
    return true;
}

// Runs one frame after the switch, when the state may have changed again.
void CVandTabsMenu::OpenLate(int tabIndex) {
    // By now the menu may be closed, another tab chosen, or the page already opened by
    // SwitchToThisAndScrollTo(). If the menu was closed, its next Open() opens the active page.
    if (IsOpened() && activeTab == tabIndex && !tabs[tabIndex].Content->IsOpened())
        tabs[tabIndex].Content->Open();
}

void CVandTabsMenu::FinishSwitch(int previous) {
    // The old page closes only now, to stay visible during its slide.
    tabs[previous].Content->Close();
    tabs[previous].Content->SwitchAnimationRunning = false;
    isSwitching = false;
    tabs[activeTab].Content->OnOpenEnd();
    tabs[activeTab].Content->SwitchAnimationRunning = false;
}

void CVandTabsMenu::LockTab(bool locked, int tabIndex, bool withAnimation) {
    if (!Has(tabIndex))
        return Log::Error("Tab index " + ToText(tabIndex) + " is out of range.", this);
    TabData& tab = tabs[tabIndex];
    // Repeating the same state must not play the unlock animation again. Locking the active tab
    // doesn't leave it; the next Open() looks into that.
    if (tab.Locked == locked)
        return;
    tab.Locked = locked;
    if (tab.Button)
        tab.Button->SetLocked(locked, withAnimation);
    tab.Content->Lock(locked);
}

void CVandTabsMenu::Swipe(int nextTab) {
    const auto* blocker = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->ClickBlocker();
    // Swiping right on tab 0 asks for -1, which must be stopped here: it would index outside
    // `tabs` below, and SwitchTabs() would read it as the default tab.
    if ((blocker && blocker->Active()) || !swipeEnabled || !Has(nextTab))
        return;
    if (tabs[nextTab].Content->MaySwipe(ESwipeBehaviour::To))
        SwitchTabs(nextTab, true);
}

void CVandTabsMenu::ActivateMainCanvases(bool state) {
    if (Canvas* canvas = CachedCanvas())
        canvas->SetEnabled(state);
}

bool CVandTabsMenu::Has(int tabIndex) const { return tabIndex >= 0 && tabIndex < static_cast<int>(tabs.size()); }

void CVandTabsMenu::OnBuild(BuildContext& context) {
    CVandTabContent::OnBuild(context);
    if (!Has(defaultTab))
        context.Error("A tabs menu needs pages, and one of them as its default", this);
    for (const TabData& tab : tabs) {
        if (!tab.Content)
            context.Error("A tab without a page", this);
        // LockTab() keeps this flag, the button and the page in step. With the flag already set,
        // LockTab(true) would return early and the other two would stay unlocked.
        if (tab.Locked)
            context.Error("Tabs are locked by the game, never in content", this);
    }
}
