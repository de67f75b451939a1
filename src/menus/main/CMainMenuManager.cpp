/*
 * Runs the menus above the pages and forwards requests for bubbles, tooltips and the waiting
 * screen to authored widgets. Init() also initialises the bubbles and tooltips, so it must come
 * before they are shown. OnUpdate() looks for the Back key in each frame. Escape() then offers it
 * to the persistent menus if one is active, otherwise to the menus here, and to the tabs if there
 * was nothing to close.
 */
#include "menus/main/CMainMenuManager.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/BubbleFade.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateInfoBubble.h"
#include "menus/main/CHeroModeHintBubble.h"
#include "menus/main/CMainMenu.h"
#include "platform/core/Log.h"
#include "platform/device/Input.h"
#include "platform/text/Format.h"

DESCRIBE(CMainMenuManager::SCustomTooltip)
    FIELDS(Id, Tooltip)
END

DESCRIBE(CMainMenuManager, CMenuManagerBase)
    FIELDS(crateInfo, heroModeInfo, waitingScreen, customTooltips)
    ATTRIBUTES(NEEDED(crateInfo, heroModeInfo, waitingScreen))
END

void CMainMenuManager::Init() {
    CMenuManagerBase::Init();
    heroModeInfo->Init();
    crateInfo->Init();
    for (const SCustomTooltip& tooltip : customTooltips)
        if (tooltip.Tooltip)
            tooltip.Tooltip->Init();
}

// The pages belong to CMainTabs and not to this manager, so there is no id to return.
int CMainMenuManager::GetBaseMenuId() const { throw NotSupported("The main menu has no base menu"); }

void CMainMenuManager::OnMenuOpenStart(CMenuBase&) { CBaseGame::Instance()->PersistentMenuManager().FadeTooltips(); }

// The first entry with this id and a tooltip wins. An entry whose tooltip is missing is passed
// over, as if it weren't listed.
void CMainMenuManager::ShowCustomTooltip(ECustomTooltipId id, std::string_view text) {
    for (const SCustomTooltip& tooltip : customTooltips)
        if (tooltip.Id == id && tooltip.Tooltip)
            return tooltip.Tooltip->SetText(text);
    Log::Error(Format("Tooltip {0} was not found", id), this);
}

void CMainMenuManager::ShowHeroModeInfo(Vec3 position) { heroModeInfo->Show(position); }

void CMainMenuManager::SetActiveWaitingScreen(bool state) { waitingScreen->SetActive(state); }

void CMainMenuManager::ShowCrateInfo(Vec3 position, ERewardId reward) {
    crateInfo->Show(position, Account().MaxReachedChapter(), reward);
}

void CMainMenuManager::OnUpdate() {
    // With useF1AsEscape on, F1 replaces Escape, which then does nothing here.
    if (Input::Pressed(CConfigDebug::Switches().useF1AsEscape ? Key::F1 : Key::Escape))
        Escape();
}

// Closes the topmost menu, or goes back one page if none is open.
void CMainMenuManager::Escape() {
    CMenuManagerBase& persistent = CBaseGame::Instance()->PersistentMenuManager();
    if (!persistent.IsActive() && BubbleFade::IsAnyUp())
        return; // the bubble closes itself
    // Only one manager is asked. Any result but NoMenusToClose uses up the key, so one press never
    // closes a menu and also changes the page.
    CMenuManagerBase* top = persistent.IsActive() ? &persistent : IsActive() ? this : nullptr;
    if (!top || top->TryEscapeCurrentMenu() == EMenuResult::NoMenusToClose)
        CMainMenu::Instance()->MainTabs()->OnEscape();
}
