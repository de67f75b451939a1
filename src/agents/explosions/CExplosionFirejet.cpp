/*
 * Shows the jet at its place first, waits, and then runs the normal explosion there, followed by
 * an extra camera shake of random strength that doesn't depend on the hero's distance.
 */
#include "agents/explosions/CExplosionFirejet.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionCameraShake.h"
#include "battle/Battle.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"

DESCRIBE(CExplosionFirejet, CExplosion)
END

Routine CExplosionFirejet::ExplodeFirejet(Vec3 position, Vec3 normal, Ref<CAgent> shooter, float newDamage,
                                          float radius, float impactForce, float cameraShakeRadius, float shakeForce,
                                          float shakeDuration, LayerMask collisionLayerMask, float delay) {
    SetPosition(position);
    GetTransform().SetPosition(position);
    PlaySound();
    // The shooter may disappear during this wait, which is why it is held as a Ref. If it is null
    // afterwards, no fighter is exempt from the hit.
    co_await Seconds(delay);
    // The last argument is false because PlaySound was already called before the wait.
    Explode(position, normal, shooter.Get(), newDamage, radius, impactForce, cameraShakeRadius, shakeForce,
            shakeDuration, collisionLayerMask, false);
    if (CAgent* hero = CurrentBattle::Hero()) {
        float duration = Random::Range(0.4f, 0.7f), speed = Random::Range(0.7f, 1.5f);
        hero->AgentActionHandler.AddAndFinish(
            CAgentActionCameraShake::Get(hero, duration, speed, Random::Range(0.9f, 1.4f)));
    }
}
