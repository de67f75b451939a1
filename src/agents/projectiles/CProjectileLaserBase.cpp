/*
 * Casts a ray along the transform's forward axis, draws the beam up to the first thing it meets
 * and puts the impact effect there. If that is the hero, two independent timers decide when the
 * hooks for contact and for damage are called. Subclasses give these hooks their effect; the
 * collision mask and BaseInit() come before the first update of the beam.
 */
#include "agents/projectiles/CProjectileLaserBase.h"
#include "agents/CAgent.h"
#include "agents/CHitzone.h"
#include "agents/projectiles/LaserLine.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "battle/Battle.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/physics/Physics.h"
#include "platform/render/Line.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CProjectileLaserBase, CExtendedBehaviourBase)
    FIELDS(line, impactTemplate, impactHitOffset)
    ATTRIBUTES(NEEDED(line))
END

void CProjectileLaserBase::OnCreate() {
    line->SetCount(2);
    // The effect is optional, so later uses check impactParticle for null.
    if (impactTemplate.Object.IsAssigned())
        impactParticle =
            IBundleHost::Current().GetBundleManager().Instantiate<Transform>(impactTemplate, &GetTransform());
}

void CProjectileLaserBase::SetActive(bool state) {
    SetEnabled(state);
    line->SetEnabled(state);
    if (impactParticle)
        impactParticle->GetObject().SetActive(state);
}

void CProjectileLaserBase::UpdateBeam() {
    constexpr float longest = 100;
    constexpr float timeBetweenCollisions = 0.5f, timeBetweenDamage = 2;
    Vec3 origin = Position(), direction = GetTransform().Forward();
    std::optional<RayHit> hit = Physics::Ray(origin, direction, longest, collisionMask);
    // Without a hit the beam ends in the air at its full length of 100.
    Vec3 end = hit ? hit->point : origin + direction * longest;
    LaserLine::Draw(*line, origin, end);
    // Pulled back along the beam by the offset, so the effect sits in front of the surface.
    if (impactParticle)
        impactParticle->SetPosition(end - direction * impactHitOffset);

    CHitzone* hitZone = hit ? CHitzone::Of(*hit->collider) : nullptr;
    CAgent* hero = CurrentBattle::Hero();
    // Only the first hit counts, so a wall or another fighter in between shields the hero.
    if (!hitZone || !hero || hitZone->HitZoneOwner() != hero)
        return;
    float now = Time::SinceLevelLoad();
    // The fields hold the earliest next time, and BaseInit() sets them to 0, so the first touch
    // ticks at once. Touched at 10, he gets the next contact tick from 10.5 and the next damage
    // from 12. Leaving the beam doesn't restart either timer.
    if (now >= lastCollisionTick) {
        OnCollisionTick(*hero);
        lastCollisionTick = now + timeBetweenCollisions;
    }
    if (now >= lastDamageTick) {
        OnCollisionDamageTick(*hero, *hitZone, hit->point);
        lastDamageTick = now + timeBetweenDamage;
    }
}
