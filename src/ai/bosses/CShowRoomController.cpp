/*
 * Describes a component type that has no behaviour of its own.
 */
#include "ai/bosses/CShowRoomController.h"

DESCRIBE(CShowRoomController, CExtendedBehaviour)
END
