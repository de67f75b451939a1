#pragma once
#include "agents/projectiles/SShot.h"

class CAgentActionFireAi;
class CConfigEnemyWeapon;

namespace Shots {
// What a fire action of somebody who thinks for himself sends out of this weapon. Its owner says what happens when it
// leaves, and whatever only one kind of weapon has.
SShot Of(const CConfigEnemyWeapon& weapon, const CAgentActionFireAi& action);
} // namespace Shots
