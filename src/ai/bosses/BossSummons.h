#pragma once
#include "platform/maths/Maths.h"

class CAgentEnemy;
enum class EAiId : int32_t;

// Whom a boss calls to his side. They stand on his bar, and the door stays shut until they have fallen, too.
namespace BossSummons {
// At the nearest place where somebody can stand. Null for somebody whom no pool knows.
CAgentEnemy* Spawn(EAiId id, Vec3 place, Quat rotation, float activationDelay);
Quat RotationTo(Vec3 from, Vec3 place);
} // namespace BossSummons
