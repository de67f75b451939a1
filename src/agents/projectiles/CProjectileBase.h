#pragma once
#include "agents/projectiles/IProjectile.h"
#include "agents/projectiles/SShot.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include "engine/pools/IPoolable.h"
#include "platform/physics/Physics.h"

class BuildContext;
class CHitzone;
class Renderer;
class Trail;

// Base of projectiles that move step by step. CProjectilesManager updates them once a frame and returns them to their
// pool. Walls are found by raycast, fighters in the room's grid. After a hit it stays for `destroyDelay`.
class CProjectileBase : public CExtendedBehaviour, public IProjectile, public IPoolable {
    DESCRIBED(CProjectileBase)

public:
    static constexpr int MAX_HITS = 25;

    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

    // Launch. Hits everything within the skipped distance immediately.
    virtual void InitWithDir(const SShot& shot);
    virtual void InitWithTargetPos(const SShot& shot); // horizontal, towards the target
    virtual void LateInit() {}
    void InitExplosion(const SProjectileExplosionData& data) { explosion = data; }

    virtual bool UpdateProjectile(float deltaTime, float time); // false: done
    virtual void OnProjectileDestroy(bool forceKill);           // forced: without an explosion
    void DestroyAfterRoomEnds();                                // stops colliding and shrinks

    float DamageMod() const override;
    float Damage() const override { return damage; }
    Vec3 Force() const override { return direction * force; }
    CAgent* Owner() const override { return owner.Get(); }
    Vec3 Direction() const override { return direction; }
    Vec3 StartDirection() const { return startDirection; }
    Vec3 CurrentPosition() const { return currentPosition; }
    bool IsLastShoot() const { return isLastShoot; }
    bool IsActive() const { return !destroyTime; }                  // still flies
    bool DoCollisionDamage() const { return canDoColisionsDamage; } // false: only its explosion does damage
    virtual bool CastShadow() const { return false; }
    static LayerMask GetStaticGeometrysssLayerMask(); // walls and shield bearers

    // Finds the trail, and the renderers to hide after a hit.
    void OnBuild(BuildContext& context);

protected:
    void OnCreate() override;

    virtual Vec3 GetTargetMovePos(float deltaTime);          // the next position; may also turn the projectile
    virtual bool ContinuesAfterHit() const { return false; } // false: a pierced fighter holds it back for a frame
    virtual void UpdateScale();
    // Hits fighters on the path. May shorten `to`. True if a fighter stopped it for this frame.
    virtual bool OnBeforeProjectileMove(Vec3 from, Vec3& to, float time);
    virtual void OnProjectileColllisionWithGeometry(CHitzone& hitZone, const RayHit& hit, float time);

    bool DoMove(Vec3 from, Vec3 to, float time); // true if nothing was hit
    void SetPosition(Vec3 position);
    void SetDirection(Vec3 newDirection);
    void SetDestroyTime(float time); // level time of its removal; hides it immediately
    void TryExplode();

    // authored
    std::vector<SBundleLink> particleOnDestroy; // one of them plays where it ends
    Ref<Trail> trail;
    std::vector<Ref<Renderer>> renderersToDisableOnDestroyStart;
    float destroyDelay = 0; // seconds from the hit to the removal
    bool debug = false;
    bool canDoColisionsDamage = true;
    Ref<SceneObject> enemyLook, championLook; // for projectiles that both sides fire

    Vec3 startPosition;
    LayerMask staticGeometryCollisionLayerMask, damageLayerMask;
    float damageMod = 1;
    std::optional<float> destroyTime; // none while it flies
    float traveledDistance = 0, maxtravelDistance = 0;
    float force = 0, projectileSpeed = 0;
    float showAfterDistance = 0;
    bool detectColisions = true;

private:
    struct SHittedGeometry {
        RayHit hit;
        CHitzone* hitZone = nullptr;
    };
    SHittedGeometry FindGeometry(Vec3 from, Vec3 to) const;
    CHitzone* FindHitzone(const RayHit& hit) const; // null: passes through
    void SetScale(float scale);
    void ShowSide();
    void SetInitialOffset();
    Routine DoDestroyAfterRoomEnds();

    Ref<CAgent> owner;
    Vec3 startDirection, direction, currentPosition;
    float damage = 0;
    bool isLastShoot = false;
    bool isScaledUp = false;
    float trailWidth = 0; // at full size
    SProjectileExplosionData explosion;
    std::function<void(IProjectile&)> onDestroy;
};
