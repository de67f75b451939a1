#pragma once
#include "agents/CAgentCollider.h"
#include "engine/pools/IPoolable.h"

// Collider of a pooled fighter.
class CEnemyCollider final : public CAgentCollider, public IPoolable {
    DESCRIBED(CEnemyCollider)

public:
    void SetActiveCollision(bool state);                 // false: leaves the grid immediately
    void SetInRoom(bool state);                          // false: unregistered, nothing can find it
    void SetTouching(bool state) { isTouching = state; } // false: it can be hit, but doesn't damage by contact
    int CollisionLayer() const override;
    LayerMask CollisionLayerMask() const override;
    void OnOwnerDie() override { SetInRoom(false); }
    void EarlyUpdateIIHaveCollider() override;

    void OnPoolInit() override {}
    void OnReturnToPool() override { SetInRoom(false); }
    void OnGetFromPool() override { SetInRoom(true); }

private:
    bool isTouching = true;
};
