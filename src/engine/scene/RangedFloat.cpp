/*
 * Draws a random float between the two authored limits.
 */
#include "engine/scene/RangedFloat.h"
#include "platform/maths/Random.h"

DESCRIBE(RangedFloat)
    FIELDS(minValue, maxValue)
END

float RangedFloat::Value() const { return Random::Range(minValue, maxValue); }
