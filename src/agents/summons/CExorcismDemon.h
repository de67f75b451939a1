/*
 * Declares the pooled demon; its state runs from Init, which makes it active, to Release, which
 * starts its way back to the pool.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/core/Enum.h"
#include "platform/scene/Routine.h"

class CExorcismController;
class CParticleSystem;
class CPlayer;
class Renderer;

ENUM(EDemonType, int32_t, None = 0, Red = 1, Green = 2, Blue = 3)

// A small demon that floats for a while. It gives the hero a buff when he touches it.
class CExorcismDemon final : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CExorcismDemon)

public:
    static constexpr float ROTATION_SPEED = 50; // degrees a second

    void Init(Vec3 position, CExorcismController& newController);
    // Called directly, it ends the demon without telling the controller; OnUpdate and
    // OnPlayerCollision do that themselves first.
    void Release();

    void OnPoolInit() override;
    // Without a player OnUpdate does nothing, so a pooled demon can't react to the hero.
    void OnReturnToPool() override { player = nullptr; }
    void OnGetFromPool() override {}

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    void OnPlayerCollision();
    Routine ReturnToPool();

    // authored
    EDemonType type = EDemonType::None;
    // Measured to the hero's centre point; a distance of exactly 3 is still outside.
    float radius = 3;
    Ref<CParticleSystem> spawnParticleSystem, releaseParticleSystem;

    Quat rotation;
    Ref<CExorcismController> controller;
    Ref<Renderer> meshRenderer;
    Ref<CPlayer> player;
    bool isActive = false;
    float activeTime = 0;
};
