#pragma once
#include "platform/maths/Maths.h"

class CAgentEnemy;
enum class EAiId : int32_t;

// Enemies that a boss summons. They count towards its health bar, and the door stays shut until they are dead.
namespace BossSummons {
// Spawns at the nearest walkable position. Null if no pool has this id.
CAgentEnemy* Spawn(EAiId id, Vec3 position, Quat rotation, float activationDelay);
Quat RotationTo(Vec3 from, Vec3 position);
} // namespace BossSummons
