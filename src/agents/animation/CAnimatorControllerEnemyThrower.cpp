#include "agents/animation/CAnimatorControllerEnemyThrower.h"

DESCRIBE(CAnimatorControllerEnemyThrower, CAnimatorControllerEnemy)
    FIELDS(grenageGraphics)
    HANDLERS(anim_EnableGrenadeGraphics, anim_DisableGrenadeGraphics)
END

// The fighter may have died after throwing, with the grenade hidden.
void CAnimatorControllerEnemyThrower::OnReturnToPool() {
    CAnimatorControllerEnemy::OnReturnToPool();
    SetGrenade(true);
}

void CAnimatorControllerEnemyThrower::SetGrenade(bool state) {
    for (const Ref<SceneObject>& part : grenageGraphics)
        if (part)
            part->SetActive(state);
}
