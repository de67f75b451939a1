/*
 * Steers a kinetic projectile from point to point by choosing its next position, and leaves the
 * movement to the base class once the last point is its heading.
 */
#include "agents/projectiles/CProjectileKineticOnPath.h"

DESCRIBE(CProjectileKineticOnPath, CProjectileKinetic)
END

void CProjectileKineticOnPath::SetPath(const std::vector<Vec3>& newPath) {
    path = newPath;
    currentPathIndex = 0;
}

Vec3 CProjectileKineticOnPath::GetTargetMovePos(float deltaTime) {
    // The last point only gives the final direction; the shot doesn't stop there. An empty path or
    // a single point means straight flight from the start.
    if (currentPathIndex + 1 >= path.size())
        return CProjectileKinetic::GetTargetMovePos(deltaTime);
    Vec3 from = CurrentPosition(), goal = path[currentPathIndex];
    float distance = Distance(from, goal), step = projectileSpeed * deltaTime;
    SetDirection(Normalized(goal - from));
    // Capped so that it can't overshoot a corner: 0.3 away with a step of 0.5, it moves 0.3 and
    // the rest of the step is dropped.
    Vec3 next = from + Direction() * std::min(distance, step);
    if (distance < step)
        SetDirection(Normalized(path[++currentPathIndex] - next));
    return next;
}
