/*
 * Opens the menu for this encounter. InitMenu downcasts the given menu without a check, so MenuId
 * has to name the menu whose class is CUiMenuDeadPrepper.
 */
#include "battle/encounters/CRoomEncounterDeadPrepper.h"
#include "hud/menus/CUiMenuDeadPrepper.h"
#include "hud/menus/EMenuIngame.h"

DESCRIBE(CRoomEncounterDeadPrepper, CRoomEncounterBase)
END

EMenuIngame CRoomEncounterDeadPrepper::MenuId() const { return EMenuIngame::DeadPrepper; }

void CRoomEncounterDeadPrepper::InitMenu(CMenuBase& menu) {
    static_cast<CUiMenuDeadPrepper&>(menu).InitOpening(Dismiss());
}
