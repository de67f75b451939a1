#include "hud/menus/CMenuIngameBase.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

// A bubble goes with what it explains.
void CMenuIngameBase::MenuCloseStart() {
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
