/*
 * Lets other code switch its whole scene object on or off.
 */
#include "battle/rooms/CNavmeshBakeSurface.h"

DESCRIBE(CNavmeshBakeSurface, CExtendedBehaviour)
END

void CNavmeshBakeSurface::SetActive(bool state) { GetObject().SetActive(state); }
