#pragma once
#include "data/ids/EDebuffType.h"
#include "data/ids/EExplosionId.h"
#include "data/ids/EProjectileId.h"
#include "data/ids/EProjectileType.h"
#include "engine/CExtendedBehaviour.h"

class CDummy;

// Shows one thing after another: shots, blasts or states.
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
    Vec3 target;          // of shots, in the yard
    bool isEnemy = false; // else a hunter
    std::vector<EExplosionId> blasts;
    float radius = 3;
    std::vector<EDebuffType> states; // None: frost
    Ref<CDummy> patient;
    float pause = 0.5f;
};
