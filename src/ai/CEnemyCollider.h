#pragma once
#include "agents/CAgentCollider.h"
#include "engine/pools/IPoolable.h"

// The circle of a fighter who comes from a pool.
class CEnemyCollider final : public CAgentCollider, public IPoolable {
    DESCRIBED(CEnemyCollider)

public:
    void SetActiveCollision(bool state);                 // off, he leaves the grid at once
    void SetInRoom(bool state);                          // out of it, nobody looks for him at all
    void SetTouching(bool state) { isTouching = state; } // off, he can be hit, and his body hurts nobody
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
