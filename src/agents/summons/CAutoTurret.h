/*
 * Declares a pooled turret with its timers, its current target and pose, and a callback that is
 * handed over in Init. Being pooled, one object serves many placements.
 */
#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "engine/pools/IPoolable.h"
#include "platform/scene/Routine.h"
#include <functional>

class Animator;
class CAgent;
class CParticleSystem;
class Material;
class Renderer;

// A turret. It is a hologram until the hero has stepped aside, then it shoots for its lifetime.
class CAutoTurret final : public CExtendedBehaviourBase, public IPoolable {
    DESCRIBED(CAutoTurret)

public:
    void Init(float newDamage, float lifetime, Vec3 position, std::function<void()> activated);

    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

protected:
    void OnUpdate() override;

private:
    void Activate();
    // A routine, so it can wait across frames instead of blocking the update.
    Routine DestroySelf();
    CAgent* GetTarget();
    bool IsTargetVisible(const CAgent& agent) const;
    void DoFire(Vec3 direction);
    void SetMaterial(Material* material);

    // authored
    Ref<Transform> rotableHead, shootPoint;
    float delayBetweenShoots = 0.35f;
    Ref<Animator> anim;
    Ref<CParticleSystem> muzzle;
    std::vector<Ref<Renderer>> renderers;
    Ref<Material> holoMaterial;

    // These defaults hold for a newly built object only. OnGetFromPool does nothing, so values
    // left by an earlier use stay until other code sets them.
    float destroyTime = 0, destroyDelay = 0, nextFireTime = 0, damage = 0;
    bool isActive = false;
    Ref<CAgent> target;
    Quat currentRotation;
    Vec3 currentPosition;
    Ref<Material> defaultMaterial;
    std::function<void()> onActivate;
};
