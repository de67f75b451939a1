#pragma once
#include "agents/projectiles/SShot.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Time.h"

class CProjectileBase;
class CReturnToPoolAfterTime;
class CRoomControllerBase;
enum class EPoolOthers : int32_t;

// Through it every shot of a battle is fired, moved and taken back. In a completed room nobody shoots any more.
class CProjectilesManager final : public CExtendedBehaviour {
    DESCRIBED(CProjectilesManager)

public:
    CProjectilesManager();

    void Init();       // hears when the hero changes rooms
    void DisableAll(); // nothing that still flies hurts anybody, nor is announced

    // Straight on. What bounces, pierces and ricochets is a CProjectileKinetic.
    void FireProjectileKineticInDir(SShot shot);
    void FireProjectileBaseInDir(SShot shot) { FireProjectileKineticInDir(std::move(shot)); }
    void FireProjectileKineticOnPath(SShot shot);
    void FireProjectileKineticSinInDir(SShot shot);
    // Thrown at `targetPos`.
    void FireProjectileBalistics(SShot shot);
    // Up out of sight, and down on `targetPos`; from above alone also in a completed room.
    void FireProjectileMortar(SShot shot);
    void FireProjectileMortarDown(SShot shot);
    void FireProjectileBouncingBall(SShot shot);
    void FireProjectileAutoRocket(SShot shot);

    void MoveAll(float deltaTime, float time);                                           // runs in every frame
    const std::vector<Ref<CProjectileBase>>& Projectiles() const { return projectiles; } // what flies

protected:
    void OnCreate() override;
    void OnUpdate() override { MoveAll(Time::Delta(), Time::SinceLevelLoad()); }
    void OnPhysicsStep() override;
    void OnDestroy() override;

private:
    using FireAction = void (CProjectilesManager::*)(SShot& shot);
    // A shot that waits for its time. It is dropped when its shooter dies, unless it says otherwise.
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
    void Remove(size_t place, bool forceKill);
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
    void OrderMortarMarker(SShot& shot);
    void ShowMortarMarker(SShot& shot);
    void ShowAirSupportMarker(SShot& shot);

    std::vector<Ref<CProjectileBase>> projectiles;
    std::vector<SDelayedProjectile> delayedProjectiles;
    std::vector<Ref<CReturnToPoolAfterTime>> markers; // where something will come down
};
