/*
 * Describes the chain lightning bolt as a CAbilityElectricBase with no fields added.
 */
#include "agents/explosions/CAbilityElectricDischarge.h"

DESCRIBE(CAbilityElectricDischarge, CAbilityElectricBase)
END
