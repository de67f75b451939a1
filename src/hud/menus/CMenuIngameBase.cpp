#include "hud/menus/CMenuIngameBase.h"
#include "app/IBattleHost.h"
#include "hud/Mission.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

// A bubble goes with what it explains.
void CMenuIngameBase::MenuCloseStart() {
    CMenuBase::MenuCloseStart();
    BattleHost().HideTooltip();
}

void CMenuIngameBase::StopTime(bool state) { Mission::StopTime(this, state); }
void CMenuIngameBase::KeepDoor(bool state) { Mission::KeepDoor(this, state); }
