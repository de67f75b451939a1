/*
 * Registers the square floor trap, which adds no fields to its base.
 */
#include "battle/traps/CTrapStaticWithBoxCollider.h"

DESCRIBE(CTrapStaticWithBoxCollider, CTrapWithBoxCollider)
END
