#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

// Flies to a wall and back to its thrower, and hits in both directions.
class CProjectileTomahawk final : public CProjectileKinetic {
    DESCRIBED(CProjectileTomahawk)

public:
    void InitWithDir(const SShot& shot) override;
    void SetBouncessCount(int count) override { possilbeCouncesCount = std::max(count, 1); }
    void OnReturnToPool() override;

protected:
    Vec3 GetTargetMovePos(float deltaTime) override;
    void OnWallBounce(const RayHit& hit) override;

private:
    Vec3 rootPos; // start position; it returns there if the thrower is dead
    bool wallBounced = false;
    Ref<CAgent> tomahawkOwner;
};
