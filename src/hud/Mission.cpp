/*
 * Gives short access to the objects of the current run and sets or lifts blockers for a caller.
 * XpBar, KeepDoor and StopTime check that their owner exists; Game, Level, Run and OnScreen
 * dereference at once and need a running game.
 */
#include "hud/Mission.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/view/CCameraController.h"
#include "hud/CUiHealthBarController.h"
#include "run/CPlayerInfo.h"
#include "ui/widgets/ScreenPlace.h"

bool Mission::IsOver() { return CGameController::IsNull(); }
CGameController& Mission::Game() { return *CGameController::Instance(); }
CLevelController& Mission::Level() { return *Game().LevelController; }
CPlayerInfo& Mission::Run() { return *Game().PlayerInfo; }
CUiXpGainGraphics* Mission::XpBar() {
    const CUiHealthBarController* bars = IsOver() ? nullptr : Game().Healthbars();
    return bars ? bars->XpGainGraphics() : nullptr;
}

void Mission::KeepDoor(const void* who, bool state) {
    // The game can exist while it has no level controller.
    if (IsOver() || !Game().LevelController)
        return;
    if (state)
        Level().AddMoveNextRoomBlocker(who);
    else
        Level().RemoveMoveNextRoomBlocker(who);
}

void Mission::StopTime(const void* who, bool state) {
    // Time belongs to the app and not to the run, so a blocker can still be removed when IsOver is
    // true. Pass the same `who` to remove it as to add it.
    if (CBaseGame::IsNull())
        return;
    CTimeHandler& time = CBaseGame::Instance()->TimeHandler();
    if (state)
        time.AddBlocker(who);
    else
        time.RemoveBlocker(who);
}

Vec3 Mission::OnScreen(const Vec3& place) { return ScreenPlace(*Game().CameraController->Camera(), place); }
