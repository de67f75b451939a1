#pragma once
#include "agents/projectiles/CProjectileKinetic.h"
#include "services/ESerializedSound.h"

// A shot of an enemy, heard when it leaves and when it ends.
class CProjectileEnemy : public CProjectileKinetic {
    DESCRIBED(CProjectileEnemy)

public:
    void InitWithDir(const SShot& shot) override;
    void OnProjectileDestroy(bool forceKill) override;

private:
    // authored
    ESerializedSound startSound = ESerializedSound::None, endSound = ESerializedSound::None;
};
