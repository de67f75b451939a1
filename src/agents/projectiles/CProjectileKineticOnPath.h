/*
 * Adds waypoints to the kinetic projectile by replacing only the choice of the next position;
 * hits, piercing and bounces stay inherited.
 */
#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// Flies along a path, then straight on.
class CProjectileKineticOnPath final : public CProjectileKinetic {
    DESCRIBED(CProjectileKineticOnPath)

public:
    void SetPath(const std::vector<Vec3>& newPath);

protected:
    Vec3 GetTargetMovePos(float deltaTime) override;

private:
    std::vector<Vec3> path;
    // The point it is flying to; SetPath() starts again at the first.
    size_t currentPathIndex = 0;
};
