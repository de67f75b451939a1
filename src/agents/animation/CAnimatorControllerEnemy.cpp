#include "agents/animation/CAnimatorControllerEnemy.h"
#include "platform/animation/Animator.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAnimatorControllerEnemy, CAnimatorControllerBase)
    FIELDS(controlledTransform, moveLookAtRotationSmoothTime, smoothRotation)
    HANDLERS(anim_OnAnimEvent)
END

void CAnimatorControllerEnemy::Init(CAgent* agent) { CAnimatorControllerBase::Init(agent); }
Vec3 CAnimatorControllerEnemy::ForwardDir() const {
    return controlledTransform ? controlledTransform->Forward() : GetTransform().Forward();
}
bool CAnimatorControllerEnemy::IsMoving() const { return false; }
Vec3 CAnimatorControllerEnemy::GetTargetDir() const { return ForwardDir(); }
float CAnimatorControllerEnemy::GetMoveSpeedMod() const { return 1; }
float CAnimatorControllerEnemy::GetFireSpeedMod() const { return 1; }
void CAnimatorControllerEnemy::OnReturnToPool() {}
void CAnimatorControllerEnemy::anim_OnAnimEvent(int) {}
void CAnimatorControllerEnemy::OnUpdate() {}
void CAnimatorControllerEnemy::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    CAnimatorControllerBase::AgentActionHandlerOnAgentAction(action);
}
void CAnimatorControllerEnemy::PlayState(Animator*, const CAgentActionPlayAnim&, float, int, float) {}
