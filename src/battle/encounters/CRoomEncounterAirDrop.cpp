/*
 * Opens the air drop menu for the encounter and passes it the callback that completes the
 * encounter.
 */
#include "battle/encounters/CRoomEncounterAirDrop.h"
#include "data/ids/EAbilityDropSource.h"
#include "hud/menus/CUiMenuAirDrop.h"
#include "hud/menus/EMenuIngame.h"

DESCRIBE(CRoomEncounterAirDrop, CRoomEncounterBase)
END

EMenuIngame CRoomEncounterAirDrop::MenuId() const { return EMenuIngame::AirDrop; }

void CRoomEncounterAirDrop::InitMenu(CMenuBase& menu) {
    // The cast relies on MenuId naming the menu of this class.
    static_cast<CUiMenuAirDrop&>(menu).InitOpening(EAbilityDropSource::AirDrop, Dismiss());
}
