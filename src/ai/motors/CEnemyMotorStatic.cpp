/*
 * Describes the motor of immobile fighters, which lists no fields of its own.
 */
#include "ai/motors/CEnemyMotorStatic.h"

DESCRIBE(CEnemyMotorStatic, CEnemyMotorBase)
END
