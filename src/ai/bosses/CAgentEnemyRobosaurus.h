#pragma once
#include "ai/CAgentEnemy.h"

// While he lives his statue is gone from the hall: the first of its custom objects.
class CAgentEnemyRobosaurus final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyRobosaurus)

public:
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;

protected:
    void OnDie(float victimDamage) override;
};
