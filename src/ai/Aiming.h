#pragma once
#include "platform/maths/Maths.h"

// Where shots go. Angles are in degrees about the vertical; positive ones turn to the right.
namespace Aiming {
struct SAim {
    Vec3 dir;
    Vec3 targetPos;
};

// At a place, or beside it by up to `spread`. Whoever stands nearer than that is aimed at as if he stood so far away.
SAim At(Vec3 from, Vec3 place, float spread);
// One of `count` directions all round, beginning with the first.
Vec3 Ring(Vec3 first, int index, int count);
// One of `count` directions, from half the width on the right to the left. It leans to the right by half a step.
Vec3 Fan(Vec3 middle, float width, int index, int count);

// The velocity of a shot that meets somebody who goes on as he does. False when none can: then it flies to where he may
// be in a few seconds.
bool PredictiveAim(Vec3 muzzlePosition, float projectileSpeed, Vec3 targetPosition, Vec3 targetVelocity,
                   Vec3& projectileVelocity);
float PredictiveAimWildGuessAtImpactTime();
} // namespace Aiming
