/*
 * Registers the component, which has no fields to describe.
 */
#include "battle/rooms/CEncounterPoint.h"

DESCRIBE(CEncounterPoint, CExtendedBehaviour)
END
