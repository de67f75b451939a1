#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/maths/Maths.h"

class CHitzone;
class CAgent;
class Line;
class Transform;

// A beam that stays until it is switched off. It ends at the first wall or fighter, and hurts the hero at intervals.
class CProjectileLaserBase : public CExtendedBehaviourBase {
    DESCRIBED(CProjectileLaserBase)

public:
    void BaseInit() { lastCollisionTick = lastDamageTick = 0; }
    void SetCollisons(LayerMask mask) { collisionMask = mask; }
    virtual void SetActive(bool state);

protected:
    void OnCreate() override;
    void OnLateUpdate() override { UpdateBeam(); }
    virtual void OnCollisionTick(CAgent&) {}
    virtual void OnCollisionDamageTick(CAgent&, CHitzone&, Vec3) {}
    void UpdateBeam();

private:
    // authored
    Ref<Line> line;
    SBundleLink impactTemplate;
    float impactHitOffset = 0; // distance of the impact effect from the end of the beam

    float lastDamageTick = 0, lastCollisionTick = 0; // earliest time of the next tick
    Ref<Transform> impactParticle;
    LayerMask collisionMask;
};
