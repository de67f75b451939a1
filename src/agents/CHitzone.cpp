/*
 * Connects colliders to the hitbox beside them and turns a projectile's hit into damage, a sound
 * state and effects. Creation registers the hitbox with its colliders, which lets Of find it from
 * a collider, and destruction takes it back. OnHit tells the owner first, then sets the sound
 * state, then places the effects.
 */
#include "agents/CHitzone.h"
#include "agents/effects/Effects.h"
#include "agents/projectiles/CProjectileBase.h"
#include "ai/CAgentEnemy.h"
#include "platform/physics/Collider.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CHitzone, CExtendedBehaviour)
    FIELDS(damageMultiplicator, specialHitEffect, doHitEffects)
END

constexpr uint32_t impactSound = 4214947758;
constexpr uint32_t shooterState = 1, enemies = 1, others = 0; // sound state: who fired the shot

// The cast is unchecked: a collider's receiver must be a CHitzone or null.
CHitzone* CHitzone::Of(const Collider& collider) { return static_cast<CHitzone*>(collider.HitReceiver()); }

void CHitzone::OnCreate() {
    for (Collider* collider : GetAll<Collider>())
        collider->SetHitReceiver(this);
}

// Keeps Of from returning a destroyed hitbox when a collider outlives it.
void CHitzone::OnDestroy() {
    for (Collider* collider : GetAll<Collider>())
        collider->SetHitReceiver(nullptr);
}

void CHitzone::OnHit(const RayHit& hit, CProjectileBase& projectile) {
    if (projectile.DoCollisionDamage() && hitZoneOwner)
        hitZoneOwner->OnHitZoneHit(projectile, *this, hit.point);
    // Set before DoImpactParticle, which plays the impact sound. A projectile without an owner
    // counts as others, because the cast of null gives null.
    CSoundEngine::SetState(shooterState, dynamic_cast<CAgentEnemy*>(projectile.Owner()) ? enemies : others);
    DoImpactParticle(hit.point, hit.normal);
}

void CHitzone::DoImpactParticle(Vec3 position, Vec3 normal) {
    if (SceneObject* special = Effects::PlaceOneOf(specialHitEffect, position))
        special->GetTransform().SetForward(normal);
    // The flag covers the default effect and its sound; the special effect above is placed
    // regardless.
    if (!doHitEffects)
        return;
    // The sound plays on the placed effect, so without an effect there is no sound.
    if (SceneObject* effect = Effects::Place(EParticleId::Default, position, normal))
        CSoundEngine::PlaySound(impactSound, effect);
}
