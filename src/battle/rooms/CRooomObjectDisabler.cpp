/*
 * Passes the room's active state on to its whole object.
 */
#include "battle/rooms/CRooomObjectDisabler.h"

DESCRIBE(CRooomObjectDisabler, CExtendedBehaviour)
END

void CRooomObjectDisabler::OnRoomActivate(bool state) { GetObject().SetActive(state); }
