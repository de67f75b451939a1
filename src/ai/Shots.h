#pragma once
#include "agents/projectiles/SShot.h"
#include "ai/SAiShot.h"
#include "data/ids/EExplosionId.h"

class CAgentActionFireAi;
class CAgentAi;
class CConfigEnemyWeapon;

namespace Shots {
// The shot that this weapon fires for an AI's fire action. The caller adds `onFireStart` and the values that only one
// type of weapon has. The damage is the weapon's: the factor of the round is applied at the hit.
SShot Of(const CConfigEnemyWeapon& weapon, const CAgentActionFireAi& action);

void Fire(CAgentAi& shooter, const SAiShot& shot);
// Fires several shots at once, from half the width on the left to the right. The fan is off-centre by half a step to
// the left.
void Fan(CAgentAi& shooter, SAiShot shot, Vec3 middle, float width, int count);
// For `onDestroy`: fires further shots from where a projectile ended. `direction` is the direction in which it flew.
// Nothing happens if the shooter is dead by then.
std::function<void(IProjectile&)> Split(CAgentAi& shooter, std::function<void(Vec3 position, Vec3 direction)> others);

// An explosion without a projectile.
struct SAiExplosion {
    EExplosionId id = EExplosionId::None;
    Vec3 position = {};
    float damage = 0, radius = 0, force = 0;
    float cameraShakeRadius = 0, cameraShakeForce = 0, cameraShakeDuration = 0;
    LayerMask hurts = {};
};
void Explode(CAgentAi& shooter, const SAiExplosion& data);

// Why this weapon can't be fired; empty if it can. For the content check.
std::string ConfigError(const CConfigEnemyWeapon& weapon);
} // namespace Shots
