#include "hud/menus/CMenuIngameBase.h"
#include "hud/Mission.h"

DESCRIBE(CMenuIngameBase, CMenuBase)
    FIELDS(menuId)
END

void CMenuIngameBase::StopTime(bool state) { Mission::StopTime(this, state); }
void CMenuIngameBase::KeepDoor(bool state) { Mission::KeepDoor(this, state); }
