#pragma once
#include "agents/projectiles/CProjectileKinetic.h"
#include "services/ESerializedSound.h"

// An enemy's projectile, with a sound at its start and its end.
class CProjectileEnemy : public CProjectileKinetic {
    DESCRIBED(CProjectileEnemy)

public:
    void InitWithDir(const SShot& shot) override;
    void OnProjectileDestroy(bool forceKill) override;

private:
    // authored
    ESerializedSound startSound = ESerializedSound::None, endSound = ESerializedSound::None;
};
