#pragma once
#include "agents/projectiles/CProjectileKinetic.h"
#include "engine/CStructNonAllocArray.h"

class Particles;

// Leaves a burning trail that hurts the hero. When it ends, the trail fades out and doesn't hurt any more.
class CProjectileWithDamageTrail final : public CProjectileKinetic {
    DESCRIBED(CProjectileWithDamageTrail)

public:
    void InitWithDir(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;
    void OnProjectileDestroy(bool forceKill) override;
    void OnBuild(BuildContext& context);

private:
    struct SDamagePoint {
        Vec3 pos;
        float createTime = 0;
    };
    void UpdateDamageZones(float time);
    void UpdateDamage(float time);

    // authored
    float damageDuration = 2;
    float damageRadius = 1;
    Ref<Particles> fire; // the visible trail

    bool hasEnded = false;
    float nextDamegePointDistance = 0;
    float nextDamegeTime = 0;
    CStructNonAllocArray<SDamagePoint> damagePoints{250};
};
