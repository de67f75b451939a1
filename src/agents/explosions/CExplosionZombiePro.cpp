/*
 * Describes the type under CMolotov rather than directly under CExplosion.
 */
#include "agents/explosions/CExplosionZombiePro.h"

DESCRIBE(CExplosionZombiePro, CMolotov)
END
