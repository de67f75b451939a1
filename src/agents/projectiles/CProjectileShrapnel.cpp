/*
 * Registers the type under its base class; the behaviour is all inherited.
 */
#include "agents/projectiles/CProjectileShrapnel.h"

DESCRIBE(CProjectileShrapnel, CProjectileKinetic)
END
