/*
 * Registers a component that has no fields or behaviour of its own.
 */
#include "battle/rooms/CAllowNavmeshSurface.h"

DESCRIBE(CAllowNavmeshSurface, Component)
END
