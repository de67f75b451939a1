/*
 * Waits until a run has a player and a menu manager, gives it some progress, and then opens the
 * authored menus in turn, each for the same time. The object survives scene changes, so it
 * destroys itself at the end, or when the run is gone. Three menus of 3 seconds take about 10
 * seconds, including the second before the first.
 */
#include "tests/content/endings/CEndings.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EAbilityId.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/scene/Scenes.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CEndings, CExtendedBehaviour)
    FIELDS(menus, seconds, round)
END

void CEndings::OnStart() {
    Scenes::Keep(GetObject());
    StartRoutine(ShowAll());
}

Routine CEndings::ShowAll() {
    co_await Until([] {
        auto* game = CGameController::IsNull() ? nullptr : CGameController::Instance();
        return game && game->PlayerReference().Player && game->MenuManager();
    });
    co_await RealSeconds(1);
    SetProgress();
    // Held for the whole loop instead of asking for Instance again, so that the loop notices the
    // end of this run and doesn't open menus in another one.
    const Ref<CGameController> run = CGameController::Instance();
    for (EMenuIngame menu : menus) {
        if (!run)
            break; // the player has left it
        CMenuManagerIngame& manager = *run->MenuManager();
        // CloseAllMenus doesn't close those that wait for a decision.
        const auto opened = manager.OpenedMenus(); // a copy, because closing a menu may remove it
        // From the second turn on, this also closes the menu opened in the turn before.
        for (const Ref<CMenuBase>& last : opened)
            if (last && last->MenuState() == EMenuState::Opened)
                last->DisableMenu();
        manager.OpenMenu(menu);
        co_await RealSeconds(seconds);
    }
    Destroy(&GetObject());
}

void CEndings::SetProgress() const {
    // Relies on ShowAll having waited for the game and its player.
    CGameController& game = *CGameController::Instance();
    game.PlayerInfo->SetCurrentRound(round);
    game.PlayerInfo->AddScrap(38);
    game.PlayerInfo->AddSoftCurrency(1810, true);
    for (int id : {1, 1, 2, 3, 4, 5, 6, 7, 8})
        game.PlayerReference().Player->AddAbility(static_cast<EAbilityId>(id));
}
