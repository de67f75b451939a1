/*
 * Sets up an enemy's beam in one call and passes each damage tick of the base class to the hero as
 * a projectile hit, with the beam itself as the source.
 */
#include "agents/projectiles/CProjectileLaser.h"
#include "agents/CAgent.h"
#include "platform/scene/Transform.h"

DESCRIBE(CProjectileLaser, CProjectileLaserBase)
END

void CProjectileLaser::Init(CAgent* newOwner, Vec3 position, Vec3 initialDirection, float newDamage, LayerMask mask) {
    owner = newOwner;
    damage = newDamage;
    GetTransform().SetPosition(position);
    SetDir(initialDirection);
    SetCollisons(mask);
    BaseInit();
    UpdateBeam(); // last, because it needs the collision mask
}

void CProjectileLaser::SetDir(Vec3 newDirection) {
    direction = newDirection;
    // The base class casts its ray along the transform's forward axis, so the transform must turn
    // together with `direction`.
    GetTransform().SetForward(newDirection);
}

void CProjectileLaser::OnCollisionDamageTick(CAgent& hero, CHitzone& hitZone, Vec3 hitPoint) {
    hero.OnHitZoneHit(*this, hitZone, hitPoint);
}
