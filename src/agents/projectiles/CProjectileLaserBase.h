#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/maths/Maths.h"

class CHitzone;
class CAgent;
class Line;
class Transform;

// A beam that burns until it is switched off: the first wall or body ends it, and the hero is hurt in it at intervals.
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
    float impactHitOffset = 0; // the effect stands this far before the end

    float lastDamageTick = 0, lastCollisionTick = 0; // from when on the next one may come
    Ref<Transform> impactParticle;
    LayerMask collisionMask;
};
