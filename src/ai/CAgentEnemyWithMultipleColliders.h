#pragma once
#include "ai/CAgentEnemy.h"

// An enemy with several colliders.
class CAgentEnemyWithMultipleColliders final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyWithMultipleColliders)

public:
    void SetActivePhysicsColliders(bool state) override;

private:
    std::vector<Ref<Collider>> additionalColliders; // authored
};
