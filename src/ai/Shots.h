#pragma once
#include "agents/projectiles/SShot.h"
#include "ai/SAiShot.h"
#include "data/ids/EExplosionId.h"

class CAgentActionFireAi;
class CAgentAi;
class CConfigEnemyWeapon;

namespace Shots {
// What a fire action of somebody who thinks for himself sends out of this weapon. Its owner says what happens when it
// leaves, and whatever only one kind of weapon has.
SShot Of(const CConfigEnemyWeapon& weapon, const CAgentActionFireAi& action);

void Order(CAgentAi& shooter, const SAiShot& shot);
// Several at once, from half the width on the left to the right. They lean to the left by half a step.
void Fan(CAgentAi& shooter, SAiShot shot, Vec3 middle, float width, int count);
// For `onDestroy`: others come out where the shot ends, which flew this way. None do once its shooter has fallen.
std::function<void(IProjectile&)> Burst(CAgentAi& shooter, std::function<void(Vec3 place, Vec3 way)> others);

// A blast of his own, without a shot.
struct SAiExplosion {
    EExplosionId id = EExplosionId::None;
    Vec3 place = {};
    float damage = 0, radius = 0, force = 0;
    float cameraShakeRadius = 0, cameraShakeForce = 0, cameraShakeDuration = 0;
    LayerMask hurts = {};
};
void Explode(CAgentAi& shooter, const SAiExplosion& blast);

// Why this weapon can't be fired as it says; empty when it can. For the check of content.
std::string ConfigError(const CConfigEnemyWeapon& weapon);
} // namespace Shots
