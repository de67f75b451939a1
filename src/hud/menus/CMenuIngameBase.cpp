#include "hud/menus/CMenuIngameBase.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "platform/interface/CanvasGroup.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

// Who steers taps all the time: what he presses before he can read it, he didn't mean.
void CMenuIngameBase::MenuOpenStart() {
    SetPressable(false);
    CMenuBase::MenuOpenStart();
}
void CMenuIngameBase::MenuOpenEnd() {
    SetPressable(true);
    CMenuBase::MenuOpenEnd();
}
void CMenuIngameBase::SetPressable(bool state) {
    if (auto* group = Get<CanvasGroup>())
        group->SetInteractable(state);
}

// A bubble goes with what it explains.
void CMenuIngameBase::MenuCloseStart() {
    SetPressable(false);
    CMenuBase::MenuCloseStart();
    BattleHost().HideTooltip();
}

void CMenuIngameBase::StopTime(bool state) {
    if (state)
        CBaseGame::Instance()->TimeHandler().AddBlocker(time);
    else
        time.Release();
}

void CMenuIngameBase::KeepDoor(bool state) {
    if (state)
        Level().AddMoveNextRoomBlocker(door);
    else
        door.Release();
}
