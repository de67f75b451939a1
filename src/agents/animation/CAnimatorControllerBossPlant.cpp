/*
 * Plays each requested animation on two animators. The parent class handles the body first; the
 * roots then crossfade to the same state, with the fade time of the action and on layer 0.
 */
#include "agents/animation/CAnimatorControllerBossPlant.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "platform/animation/Animator.h"

DESCRIBE(CAnimatorControllerBossPlant, CAnimatorControllerEnemy)
    FIELDS(bottomAnimator)
END

void CAnimatorControllerBossPlant::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    CAnimatorControllerEnemy::AgentActionHandlerOnAgentAction(action);
    auto* play = action.As<CAgentActionPlayAnim>();
    if (play && play->IsActive())
        PlayState(bottomAnimator.Get(), *play, play->CrossfadeTime, 0);
}
