/*
 * Registers the round floor trap, which adds no fields to its base.
 */
#include "battle/traps/CTrapStatic.h"

DESCRIBE(CTrapStatic, CTrapWithSphereCollider)
END
