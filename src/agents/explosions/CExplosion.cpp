/*
 * Applies an explosion: it stores the hit's data, moves the object to the place, gathers victims
 * from the room grid, and then hands itself to each of them. A victim reads damage, force and
 * owner back from this object, so these are set before the first hit. The camera shake comes last
 * and depends on the hero's distance.
 */
#include "agents/explosions/CExplosion.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "battle/grid/IIHaveCollider.h"
#include "engine/CUtils.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include <algorithm>

DESCRIBE(CExplosion, CExtendedBehaviour)
    FIELDS(explosionDebuff, critDamage, dealDamage)
END

void CExplosion::SetOwner(CAgent* newOwner) { owner = newOwner; }

void CExplosion::Explode(Vec3 newPosition, Vec3 normal, CAgent* shooter, float newDamage, float radius,
                         float impactForce, float cameraShakeRadius, float shakeForce, float shakeDuration,
                         LayerMask collisionLayerMask, bool playSound) {
    owner = shooter;
    damage = newDamage;
    force = impactForce;
    position = newPosition;
    GetTransform().SetPosition(position);
    GetTransform().SetUp(normal);
    if (playSound)
        PlaySound();
    // A visual explosion ends here, so it skips the camera shake as well as the victims.
    if (!DoExplosionDamage())
        return;
    // Collect all victims before the first hit: a dying victim may cause another explosion.
    FindVictims(radius, collisionLayerMask);
    // Each reference is checked just before its hit, because an earlier hit may have removed that
    // victim.
    for (size_t i = 0; i < hittedAgents.size(); i++)
        if (IIHaveHitZone* victim = hittedAgents[i].Get())
            victim->OnHitZoneExplosionHit(*this);
    hittedAgents.clear();
    UpdateCameraShake(position, cameraShakeRadius, shakeForce, shakeDuration);
}

void CExplosion::FindVictims(float radius, LayerMask layers) {
    hittedAgents.clear();
    CRoomGrid* grid = CurrentBattle::Grid();
    if (!grid)
        return;
    // Can be static: it isn't used any more when the first hit is dealt.
    static std::array<CDistanceNode*, 2500> tempTraversedNodes;
    const Object* shooter = owner.Get();
    // Rounding up keeps the node search from being smaller than the radius; the exact test follows
    // for each collider.
    int count = grid->GetSurroundingNodes(position, Ceil(radius), tempTraversedNodes);
    for (int i = 0; i < count; i++)
        for (IIHaveCollider* found : tempTraversedNodes[static_cast<size_t>(i)]->colliders) {
            if (!layers.Has(found->CollisionLayer()) || (shooter && found->CollisionOwner() == shooter))
                continue;
            // Height is ignored and the collider's edge counts, not its centre: at distance 3.5
            // with collider radius 0.6, the result 2.9 is within an explosion radius of 3.
            if (CUtils::HorizontalDistance(found->ColliderPosition(), position) - found->Radius() > radius)
                continue;
            IIHaveHitZone* victim = found->HizoneOwner();
            // A victim can turn up through several colliders or nodes, but must be hit once.
            if (victim && !Contains(hittedAgents, victim))
                hittedAgents.push_back(victim);
        }
}

void CExplosion::UpdateCameraShake(Vec3 explosionPos, float cameraShakeRadius, float shakeForce, float shakeDuration) {
    const CAgent* hero = CurrentBattle::Hero();
    // This also keeps a radius near zero out of the division below.
    if (!hero || std::abs(shakeForce) < 0.01f || std::abs(shakeDuration) < 0.01f || std::abs(cameraShakeRadius) < 0.01f)
        return;
    float distance = Distance(explosionPos, hero->Position());
    if (distance > cameraShakeRadius)
        return;
    // Falls from 1 at the centre to 0 at the edge. With radius 10, distance 4 and force 0.5,
    // nearness is 0.6 and the last argument of Shake is 3.
    float nearness = 1 - std::min(distance / cameraShakeRadius, 1.0f);
    CurrentBattle::Shake(shakeDuration, 10 * shakeDuration, nearness * cameraShakeRadius * shakeForce);
}
