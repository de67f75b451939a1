/*
 * Draws a random integer from the two authored limits.
 */
#include "engine/scene/RangedInt.h"
#include "platform/maths/Random.h"

DESCRIBE(RangedInt)
    FIELDS(MinValue, MaxValue)
END

int RangedInt::Value() const { return Random::Range(MinValue, MaxValue); }
