#pragma once
#include "platform/maths/Maths.h"

// Computes where shots go. Angles are in degrees around the vertical axis; positive angles turn to the right.
namespace Aiming {
struct SAim {
    Vec3 dir;
    Vec3 targetPos;
};

// Aims at a position, missing it by up to `spread`. A target nearer than `spread` is treated as if it were that far
// away.
SAim At(Vec3 from, Vec3 position, float spread);
// One of `count` evenly spaced directions, starting with `first`.
Vec3 Ring(Vec3 first, int index, int count);
// One of `count` directions from half the width on the right to the left. The fan is off-centre by half a step to the
// right.
Vec3 Fan(Vec3 middle, float width, int index, int count);

// Velocity of a shot that hits a target moving at constant speed. False if no shot can hit: then the shot flies to
// where the target may be in a few seconds.
bool PredictiveAim(Vec3 muzzlePosition, float projectileSpeed, Vec3 targetPosition, Vec3 targetVelocity,
                   Vec3& projectileVelocity);
float PredictiveAimWildGuessAtImpactTime();
} // namespace Aiming
