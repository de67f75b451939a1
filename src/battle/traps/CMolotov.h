#pragma once
#include "agents/explosions/CExplosion.h"
#include "battle/grid/IIHaveCollider.h"
#include "services/ESerializedSound.h"

class Clip;
class ClipPlayer;
enum class EEnemyWeapon : int32_t;

// Ground that burns for a while and damages repeatedly on contact. It doesn't explode. It searches the room's grid for
// targets, but isn't in the grid itself.
class CMolotov : public CExplosion, public IIHaveSphereCollider {
    DESCRIBED(CMolotov)

public:
    void Explode(Vec3 newPosition, Vec3 normal, CAgent* shooter, float newDamage, float radius, float impactForce,
                 float cameraShakeRadius, float shakeForce, float shakeDuration, LayerMask collisionLayerMask,
                 bool playSound = true) override;
    bool DoExplosionDamage() const override { return false; }

    void OnGetFromPool() override;
    void OnReturnToPool() override;

    Object* CollisionOwner() const override { return const_cast<CMolotov*>(this); }
    int CollisionLayer() const override { return GetObject().Layer(); }
    LayerMask CollisionLayerMask() const override { return collisionMask; }
    Vec3 ColliderPosition() const override { return colliderPosition; }
    int RadiusInNodes() const override { return collisionRadiusInNodes; }
    float Radius() const override { return collisionRadius; }
    int CollisionHashCode() const override { return collisionHashCode; }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override { SetDangerous(false); }
    void PlaySound() override;

private:
    void SetDangerous(bool state); // registers or unregisters the collider
    void Play(Clip* clip);
    static bool ShouldEnd(); // no enemy is left to burn

    // authored
    float collisionRadius = 1;
    float duration = 3;
    int collisionRadiusInNodes = 1;
    LayerMask collisionMask; // layers that it damages
    float blendOutDelay = 0; // seconds from the start of the fade-out to the end
    Ref<ClipPlayer> anim;    // optional
    Ref<Clip> blendOutClip, rebindClip;
    std::vector<Ref<SceneObject>> groundGraphics; // hidden if it burns in the air
    ESerializedSound sound = ESerializedSound::Molotov;
    EEnemyWeapon weapon = {}; // its damage is used; None: the damage passed to Explode

    int collisionHashCode = 0;
    Vec3 colliderPosition;
    float startTime = 0;
    bool blendOutStarted = false;
};
