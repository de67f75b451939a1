/*
 * Describes the dice burst, which ends before it looks for victims.
 */
#include "agents/explosions/CExplosionDice.h"

DESCRIBE(CExplosionDice, CExplosion)
END
