/*
 * Holds what the motors share: the owner, the target and the blockers of movement.
 */
#include "ai/motors/CEnemyMotorBase.h"
#include "ai/CAgentAi.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyMotorBase, CExtendedBehaviour)
END

void CEnemyMotorBase::Init(CAgentAi* newOwner) { owner = newOwner; }

void CEnemyMotorBase::SetCanMove(CBlockers::Hold& blocker, bool state) { movementBlockers.Set(blocker, !state); }

float CEnemyMotorBase::GetRemainingDistanceSqrt() const {
    float distance = GetRemainingDistance();
    return distance * distance;
}

void CEnemyMotorBase::Teleport(Vec3 position, Quat rotation) {
    // Otherwise the motor would still have its old target and walk back to it.
    targetPos = position;
    GetTransform().SetPosition(position);
    GetTransform().SetRotation(rotation);
}

// Before Init there is no owner, and the speed stays unchanged.
float CEnemyMotorBase::SpeedMod() const { return owner ? owner->GetMovespeedMod() : 1; }

void CEnemyMotorBase::ThrowNotSupported(const char* what) const {
    throw NotSupported(std::string(GetType().Name()) + " cannot " + what);
}
