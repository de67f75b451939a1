#pragma once
#include "ai/CAgentEnemy.h"

// A body of several parts.
class CAgentEnemyWithMultipleColliders final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyWithMultipleColliders)

public:
    void SetActivePhysicsColliders(bool state) override;

private:
    std::vector<Ref<Collider>> additionalColliders; // authored
};
