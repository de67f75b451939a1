/*
 * Describes the champion's bullet without any authored fields beyond those of its base class.
 */
#include "agents/projectiles/CProjectilePlayer.h"

DESCRIBE(CProjectilePlayer, CProjectileKinetic)
END
