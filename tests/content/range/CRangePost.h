#pragma once
#include "data/ids/EDebuffType.h"
#include "data/ids/EExplosionId.h"
#include "data/ids/EProjectileId.h"
#include "data/ids/EProjectileType.h"
#include "engine/CExtendedBehaviour.h"

class CDummy;

// Shows projectiles, explosions or debuffs, one after another.
class CRangePost final : public CExtendedBehaviour {
    DESCRIBED(CRangePost)

protected:
    void OnStart() override;

private:
    Routine Work();
    void Fire(EProjectileId shot);
    void Explode(EExplosionId blast);

    // authored
    std::vector<EProjectileId> shots;
    EProjectileType way = EProjectileType::Kinetic;
    float speed = 20;
    Vec3 target;          // of projectiles, relative to the scene
    bool isEnemy = false; // owner of the projectiles; false: the hero
    std::vector<EExplosionId> blasts;
    float radius = 3;
    std::vector<EDebuffType> states; // None: slowed by frost
    Ref<CDummy> patient;
    float pause = 0.5f;
};
