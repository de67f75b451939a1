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
    UpdateBeam(); // as the last one left it
    SetCollisons(mask);
    BaseInit();
}

void CProjectileLaser::SetDir(Vec3 newDirection) {
    direction = newDirection;
    GetTransform().SetForward(newDirection);
}

void CProjectileLaser::OnCollisionDamageTick(CAgent& hero, CHitzone& hitZone, Vec3 hitPoint) {
    hero.OnHitZoneHit(*this, hitZone, hitPoint);
}
