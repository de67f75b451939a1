/*
 * Registers a component without fields; it serves as a marker in the room.
 */
#include "battle/rooms/CLevelEntrance.h"

DESCRIBE(CLevelEntrance, CExtendedBehaviour)
END
