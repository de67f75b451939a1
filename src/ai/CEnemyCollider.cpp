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
        CAgentCollider::OnOwnerDie(); // removes it from the grid
}

// Projectiles and explosions don't check Enabled(), so a disabled collider must stay out of the grid.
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
