/*
 * Runs a patch of fire from the pool and back. Leaving the pool registers its collider with the
 * battle's detector; Explode then sets the position that the collider reports and the start time
 * that OnUpdate counts from. OnUpdate fades the fire out, takes the collider away before the end
 * and returns the object to the pool.
 */
#include "battle/traps/CMolotov.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CCollisionHashGetter.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/traps/PlayClip.h"
#include "data/CResources.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/pools/CPoolIdBase.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Time.h"
#include "services/CSoundEngine.h"

DESCRIBE(CMolotov, CExplosion)
    FIELDS(collisionRadius, duration, collisionRadiusInNodes, collisionMask, blendOutDelay, anim, blendOutClip,
           rebindClip, groundGraphics, sound, weapon)
END

void CMolotov::OnCreate() {
    CExplosion::OnCreate();
    collisionHashCode = CCollisionHashGetter::Get();
}

void CMolotov::OnGetFromPool() {
    CExplosion::OnGetFromPool();
    SetDangerous(true);
}
void CMolotov::OnReturnToPool() {
    CExplosion::OnReturnToPool();
    SetDangerous(false);
}

void CMolotov::SetDangerous(bool state) {
    if (CCollisionsDetector* detector = CurrentBattle::CollisionsDetector())
        state ? detector->RegisterIIAmCollider(*this) : detector->UnregisterIIAmCollider(*this);
}

void CMolotov::Play(Clip* clip) {
    if (anim && clip)
        StartRoutine(PlayClip(anim, clip));
}

void CMolotov::PlaySound() { CSoundEngine::PlaySound(CSoundEngine::GetSerializedSound(sound), &GetObject()); }

void CMolotov::Explode(Vec3 newPosition, Vec3 normal, CAgent* shooter, float newDamage, float radius, float impactForce,
                       float cameraShakeRadius, float shakeForce, float shakeDuration, LayerMask collisionLayerMask,
                       bool playSound) {
    constexpr float farthestGround = 1;
    // Pooled objects are reused: a flag left from the last fire would keep this one from fading
    // out.
    blendOutStarted = false;
    Play(rebindClip.Get());
    // A hit within one unit below moves the fire down onto the ground. Without one it burns where
    // it is, and its ground graphics are hidden.
    auto ground = Physics::Ray(newPosition, {0, -1, 0}, farthestGround, CObjectLayerMask::Ground());
    if (ground)
        newPosition = ground->point;
    for (const Ref<SceneObject>& graphics : groundGraphics)
        if (graphics)
            graphics->SetActive(ground.has_value());
    colliderPosition = newPosition;
    startTime = Time::SinceLevelLoad();
    CExplosion::Explode(newPosition, normal, shooter, newDamage, radius, impactForce, cameraShakeRadius, shakeForce,
                        shakeDuration, collisionLayerMask, playSound);
    // Comes after the base call, which is given newDamage, so that the weapon's damage is set
    // last.
    if (weapon != EEnemyWeapon::None)
        if (auto* config = dynamic_cast<CConfigEnemyWeapon*>(CResources::GetEnemyWeaponConfig(weapon)))
            SetDamage(config->damage);
}

bool CMolotov::ShouldEnd() {
    const CEnemyManager* manager = CurrentBattle::Enemies();
    return CurrentBattle::IsRoomCompleted() || (manager && manager->enemies.empty());
}

void CMolotov::OnUpdate() {
    float now = Time::SinceLevelLoad(), end = startTime + duration;
    bool isPointless = ShouldEnd();
    // With duration 3 and blendOutDelay 1, the fade starts after 2 seconds, the collider goes
    // after 2.4 and the object after 3. A pointless fire fades at once and loses its collider in
    // the next update, but still waits for its end.
    if (!blendOutStarted && anim && (end - blendOutDelay < now || isPointless)) {
        Play(blendOutClip.Get());
        blendOutStarted = true;
    } else if (end - 0.6f * blendOutDelay < now || isPointless) {
        SetDangerous(false);
    }
    if (end < now)
        if (auto* pooled = Get<CPoolIdBase>())
            pooled->ReturnToPool();
}
