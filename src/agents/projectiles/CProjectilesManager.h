#pragma once
#include "agents/projectiles/SShot.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Time.h"

class CProjectileBase;
class CReturnToPoolAfterTime;
class CRoomControllerBase;
enum class EPoolOthers : int32_t;

// Fires, updates and recycles all projectiles of a battle. Fighters can't shoot in a completed room.
class CProjectilesManager final : public CExtendedBehaviour {
    DESCRIBED(CProjectilesManager)

public:
    CProjectilesManager();

    void Init();       // listens for room changes
    void DisableAll(); // projectiles in flight do no damage any more, markers disappear

    // Fired straight ahead. Only a CProjectileKinetic can bounce, pierce and ricochet.
    void FireProjectileKineticInDir(SShot shot);
    void FireProjectileBaseInDir(SShot shot) { FireProjectileKineticInDir(std::move(shot)); }
    void FireProjectileKineticOnPath(SShot shot);
    void FireProjectileKineticSinInDir(SShot shot);
    // Thrown at `targetPos`.
    void FireProjectileBalistics(SShot shot);
    // Rises out of view and falls on `targetPos`. MortarDown only falls, also in a completed room.
    void FireProjectileMortar(SShot shot);
    void FireProjectileMortarDown(SShot shot);
    void FireProjectileBouncingBall(SShot shot);
    void FireProjectileAutoRocket(SShot shot);

    void MoveAll(float deltaTime, float time);                                           // once a frame
    const std::vector<Ref<CProjectileBase>>& Projectiles() const { return projectiles; } // in flight

protected:
    void OnCreate() override;
    void OnUpdate() override { MoveAll(Time::Delta(), Time::SinceLevelLoad()); }
    void OnPhysicsStep() override;
    void OnDestroy() override;

private:
    using FireAction = void (CProjectilesManager::*)(SShot& shot);
    // A delayed shot. It is dropped if the shooter dies, unless `ejectProjectileIfShooterIsDead` is set.
    struct SDelayedProjectile {
        float fireTme = 0;
        FireAction fireAction = nullptr;
        SShot shot;
    };
    void Fire(FireAction action, SShot& shot);
    void Start(FireAction action, SShot shot);
    void Delay(float seconds, FireAction action, SShot shot);
    void Add(CProjectileBase& projectile, const SShot& shot);
    template <class T, class Aim> void Launch(const SShot& shot, Aim aim);
    void Remove(size_t index, bool forceKill);
    void LevelControllerOnOnRoomChanged(CRoomControllerBase* room);

    void LaunchKinetic(SShot& shot);
    void LaunchOnPath(SShot& shot);
    void LaunchSin(SShot& shot);
    void LaunchBalistics(SShot& shot);
    void LaunchBouncingBall(SShot& shot);
    void LaunchAutoRocket(SShot& shot);
    void LaunchMortar(SShot& shot);
    void LaunchMortarDown(SShot& shot);
    void LaunchFalling(SShot& shot);
    void ShowMarker(EPoolOthers id, const SShot& shot);
    void ScheduleMortarMarker(SShot& shot);
    void ShowMortarMarker(SShot& shot);
    void ShowAirSupportMarker(SShot& shot);

    std::vector<Ref<CProjectileBase>> projectiles;
    std::vector<SDelayedProjectile> delayedProjectiles;
    std::vector<Ref<CReturnToPoolAfterTime>> markers; // where falling shells will land
};
