#pragma once
#include "agents/animation/CAnimatorControllerEnemy.h"

// Shows the grenade in the hand before the throw.
class CAnimatorControllerEnemyThrower final : public CAnimatorControllerEnemy {
    DESCRIBED(CAnimatorControllerEnemyThrower)

public:
    void OnReturnToPool() override;

    // called by clips
    void anim_EnableGrenadeGraphics() { SetGrenade(true); }
    void anim_DisableGrenadeGraphics() { SetGrenade(false); }

private:
    void SetGrenade(bool state);

    std::vector<Ref<SceneObject>> grenageGraphics; // authored
};
