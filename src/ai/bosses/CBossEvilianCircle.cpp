/*
 * Describes a projectile type that adds nothing to CProjectileBalistics.
 */
#include "ai/bosses/CBossEvilianCircle.h"

DESCRIBE(CBossEvilianCircle, CProjectileBalistics)
END
