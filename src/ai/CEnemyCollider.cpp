#include "ai/CEnemyCollider.h"
#include "battle/CObjectLayer.h"

DESCRIBE(CEnemyCollider, CAgentCollider)
END

int CEnemyCollider::CollisionLayer() const {
    return isTouching ? CAgentCollider::CollisionLayer() : CObjectLayer::EnemiesNoCollision();
}
LayerMask CEnemyCollider::CollisionLayerMask() const {
    return isTouching ? CAgentCollider::CollisionLayerMask() : LayerMask();
}

void CEnemyCollider::SetActiveCollision(bool state) {
    SetCollisionEnabled(state);
    SetEnabled(state);
    if (!state)
        CAgentCollider::OnOwnerDie(); // out of the grid
}

// Shots and blasts don't ask whether a body is on: while it is off, it stays out of the grid.
void CEnemyCollider::EarlyUpdateIIHaveCollider() {
    if (Enabled())
        CAgentCollider::EarlyUpdateIIHaveCollider();
    else
        UpdatePosition();
}

void CEnemyCollider::SetInRoom(bool state) {
    SetActiveCollision(state);
    state ? Register() : Unregister();
}
