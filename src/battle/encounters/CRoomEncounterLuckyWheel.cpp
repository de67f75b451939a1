/*
 * Hands the stored rewards and the result of Dismiss() to the wheel menu. The downcast in InitMenu
 * is unchecked, so it has to match the menu named by MenuId.
 */
#include "battle/encounters/CRoomEncounterLuckyWheel.h"
#include "hud/menus/CUiMenuLuckyWheel.h"
#include "hud/menus/EMenuIngame.h"

DESCRIBE(CRoomEncounterLuckyWheel, CRoomEncounterBase)
END

EMenuIngame CRoomEncounterLuckyWheel::MenuId() const { return EMenuIngame::LuckyWhell; }

void CRoomEncounterLuckyWheel::InitMenu(CMenuBase& menu) {
    static_cast<CUiMenuLuckyWheel&>(menu).InitWheel(rewards, Dismiss(), true, false);
}
