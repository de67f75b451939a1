#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// Flies from point to point, and on along the last way.
class CProjectileKineticOnPath final : public CProjectileKinetic {
    DESCRIBED(CProjectileKineticOnPath)

public:
    void SetPath(const std::vector<Vec3>& newPath);

protected:
    Vec3 GetTargetMovePos(float deltaTime) override;

private:
    std::vector<Vec3> path;
    size_t currentPathIndex = 0;
};
