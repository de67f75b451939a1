/*
 * Connects hitboxes and explosions to whoever takes their damage. A projectile hit names the
 * hitbox that was struck, so the receiver can weigh it by body part; an explosion hit names none.
 */
#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"
#include <span>

class CExplosion;
class CHitzone;
class IProjectile;

// Takes damage from projectiles and explosions.
class IIHaveHitZone {
public:
    virtual ~IIHaveHitZone() = default;

    virtual void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) = 0;
    virtual void OnHitZoneExplosionHit(CExplosion& explosion) = 0;
    // The span does not own its elements: it is valid while the implementer's storage stays
    // unchanged.
    virtual std::span<const Ref<CHitzone>> HitZones() const = 0;
};
