#pragma once
#include "ai/CAgentEnemy.h"

// While it is alive, its statue (the room's first custom object) is hidden.
class CAgentEnemyRobosaurus final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyRobosaurus)

public:
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;

protected:
    void OnDie(float victimDamage) override;
};
