// Whose turn it is to appear in the main menu. The order, with an example, is in ETurn.h.
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/map/CBattleStarter.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplay.h"
#include "menus/rewards/CRewardClaims.h"
#include "platform/scene/Time.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"

ETurn CMainMenu::WhoseTurn() {
    if (CBaseGame::Instance()->PersistentMenuManager().IsActive() || battleStarter->IsLeaving())
        return ETurn::Dialog;
    if (IsShowingGains())
        return ETurn::Gains;
    if (CRewardClaims::IsCrateComing())
        return ETurn::Crate;
    if (Account().IsResolving() || CLocalInfoRewards::claimingInProgress()) // another crate may follow
        return ETurn::News;
    if (offerAfterCrate.IsRunning())
        return ETurn::Question;
    const auto* map = GetMenu<CMapMenu>();
    const bool isMapFree = map && map->IsOpened() && !map->SwitchAnimationRunning && !IsPageCovered();
    return isMapFree ? ETurn::Pack : ETurn::Player;
}

// Questions and packs also leave the player a moment to see what is new.
Routine CMainMenu::WaitForTurn(ETurn turn) {
    const float pause = turn >= ETurn::Question ? 0.5f : 0; // seconds
    float free = 0;                                         // seconds since everything before has ended
    while (WhoseTurn() < turn || free < pause) {
        co_await NextFrame();
        free = WhoseTurn() < turn ? 0 : free + Time::Delta();
    }
}

bool CMainMenu::IsShowingGains() {
    const auto* map = GetMenu<CMapMenu>();
    return (particles && particles->IsAnyFlying()) || (map && map->IsOpened() && map->ProgressDisplay()->IsBusy());
}

bool CMainMenu::IsPageCovered() const {
    return (mainMenuManager && mainMenuManager->IsActive()) || (clickBlocker && clickBlocker->Active()) ||
           CPendingRequest::IsAnyPending(CPendingRequest::EFor::Ad) || IsTutorialRunning();
}
