#pragma once
#include "agents/projectiles/IProjectile.h"
#include "agents/projectiles/SShot.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include "engine/pools/IPoolable.h"
#include "platform/physics/Physics.h"

class BuildReport;
class CHitzone;
class Renderer;
class Trail;

// Everything that flies step by step. CProjectilesManager moves it once a frame and takes it back when it is done;
// until then it flies, meets walls by a ray and fighters by the room's grid, and rests for a moment where it struck.
class CProjectileBase : public CExtendedBehaviour, public IProjectile, public IPoolable {
    DESCRIBED(CProjectileBase)

public:
    static constexpr int MAX_HITS = 25;

    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

    // The launch. What stands within the skipped distance is struck at once.
    virtual void InitWithDir(const SShot& shot);
    virtual void InitWithTargetPos(const SShot& shot); // level, towards the target
    virtual void LateInit() {}
    void InitExplosion(const SProjectileExplosionData& data) { explosion = data; }

    virtual bool UpdateProjectile(float deltaTime, float time); // false: done
    virtual void OnProjectileDestroy(bool forceKill);           // forced: without its blast
    void DestroyAfterRoomEnds();                                // meets nobody any more and shrinks away

    float DamageMod() const override;
    float Damage() const override { return damage; }
    Vec3 Force() const override { return direction * force; }
    CAgent* Owner() const override { return owner.Get(); }
    Vec3 Direction() const override { return direction; }
    Vec3 StartDirection() const { return startDirection; }
    Vec3 CurrentPosition() const { return currentPosition; }
    bool IsLastShoot() const { return isLastShoot; }
    bool IsActive() const { return !destroyTime; }                  // still flies
    bool DoCollisionDamage() const { return canDoColisionsDamage; } // else only its blast hurts
    virtual bool CastShadow() const { return false; }
    static LayerMask GetStaticGeometrysssLayerMask(); // walls and shield bearers

    // Finds the trail, and all that is hidden when the shot has struck.
    void OnBuild(BuildReport& report);

protected:
    void OnCreate() override;

    virtual Vec3 GetTargetMovePos(float deltaTime);
    virtual bool KeepsItsWay() const { return false; } // whoever it pierces holds it back for a frame
    virtual void UpdateScale();
    // Fighters on the way. May end the move earlier; whether one of them stopped the shot for this frame.
    virtual bool OnBeforeProjectileMove(Vec3 from, Vec3& to, float time);
    virtual void OnProjectileColllisionWithGeometry(CHitzone& hitZone, const RayHit& hit, float time);

    bool DoMove(Vec3 from, Vec3 to, float time); // whether the way was free
    void SetPosition(Vec3 position);
    void SetDirection(Vec3 newDirection);
    void SetDestroyTime(float time);
    void TryExplode();

    // authored
    std::vector<SBundleLink> particleOnDestroy; // one of them, where it ends
    Ref<Trail> trail;
    std::vector<Ref<Renderer>> renderersToDisableOnDestroyStart;
    float destroyDelay = 0; // from a hit to the end
    bool debug = false;
    bool canDoColisionsDamage = true;
    Ref<SceneObject> enemyLook, hunterLook; // of what both sides shoot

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
    CHitzone* Strikes(const RayHit& hit) const; // null: flies on through it
    void SetScale(float scale);
    void ShowSide();
    void SetInitialOffset();
    Routine DoDestroyAfterRoomEnds();

    Ref<CAgent> owner;
    Vec3 startDirection, direction, currentPosition;
    float damage = 0;
    bool isLastShoot = false;
    bool isScaledUp = false;
    float trailWidth = 0; // authored
    SProjectileExplosionData explosion;
    std::function<void(IProjectile&)> onDestroy;
};
