/*
 * Switches the whole scene object of a border part, not the component alone.
 */
#include "battle/rooms/CRoomTilingEnviromentPartBase.h"

DESCRIBE(CRoomTilingEnviromentPartBase, CExtendedBehaviour)
    FIELDS(priority)
END

void CRoomTilingEnviromentPartBase::SetActive(bool state) { GetObject().SetActive(state); }
