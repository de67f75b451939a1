/*
 * Switches the additional colliders together with those of the base class; empty entries in the
 * authored list are skipped without an error.
 */
#include "ai/CAgentEnemyWithMultipleColliders.h"
#include "platform/physics/Collider.h"

DESCRIBE(CAgentEnemyWithMultipleColliders, CAgentEnemy)
    FIELDS(additionalColliders)
END

void CAgentEnemyWithMultipleColliders::SetActivePhysicsColliders(bool state) {
    CAgentEnemy::SetActivePhysicsColliders(state);
    for (const Ref<Collider>& collider : additionalColliders)
        if (collider)
            collider->SetEnabled(state);
}
