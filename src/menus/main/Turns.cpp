// Whose turn it is to appear in the main menu. The order, with an example, is in ETurn.h.
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/map/CMapMenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "platform/scene/Time.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"

ETurn CMainMenu::WhoseTurn() {
    if (particles && particles->IsAnyFlying())
        return ETurn::Gains;
    if (CRewardClaims::IsCrateComing())
        return ETurn::Crate;
    if (Account().IsResolving() || CLocalInfoRewards::claimingInProgress()) // another crate may follow
        return ETurn::News;
    if (offerAfterCrate.IsRunning())
        return ETurn::Question;
    return IsMapInView() ? ETurn::Pack : ETurn::Player;
}

// Continues immediately if nothing comes before. Questions and packs leave the player a moment to see what is new.
Routine CMainMenu::WaitForTurn(ETurn turn) {
    const float pause = turn >= ETurn::Question ? 0.5f : 0; // seconds
    for (float free = 0; WhoseTurn() < turn || free < pause; free = WhoseTurn() < turn ? 0 : free + Time::Delta())
        co_await NextFrame();
}

bool CMainMenu::IsPageCovered() const {
    return (mainMenuManager && mainMenuManager->IsActive()) ||
           CBaseGame::Instance()->PersistentMenuManager().IsActive() || (clickBlocker && clickBlocker->Active()) ||
           CPendingRequest::IsAnyPending(CPendingRequest::EFor::Ad) ||
           (tutorialController && tutorialController->RunningPhase() != ETutorialState::None);
}

bool CMainMenu::IsMapInView() {
    const auto* map = GetMenu<CMapMenu>();
    return map && map->IsOpened() && !map->SwitchAnimationRunning && !IsPageCovered();
}
