/*
 * Registers a marker component without fields or behaviour of its own.
 */
#include "battle/rooms/CSkipMeshbaker.h"

DESCRIBE(CSkipMeshbaker, CExtendedBehaviour)
END
