/*
 * Registers the authored radius and forwards the zone's position to callers.
 */
#include "ai/bosses/CBossPatternSafeZone.h"
#include "platform/scene/Transform.h"

DESCRIBE(CBossPatternSafeZone, CExtendedBehaviour)
    FIELDS(radius)
END

Vec3 CBossPatternSafeZone::Posiiton() const { return Position(); }
