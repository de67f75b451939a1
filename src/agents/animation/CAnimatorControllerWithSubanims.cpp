/*
 * Passes a fighter's actions on to the separate animators of its heads, after the base controller
 * has handled them. Death goes to all heads, an indexed animation to one.
 */
#include "agents/animation/CAnimatorControllerWithSubanims.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "platform/animation/Animator.h"

DESCRIBE(CAnimatorControllerWithSubanims, CAnimatorControllerEnemy)
    FIELDS(heads, playDeathAnim)
END

void CAnimatorControllerWithSubanims::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    CAnimatorControllerEnemy::AgentActionHandlerOnAgentAction(action);
    if (!action.IsActive())
        return;
    if (action.As<CAgentActionDie>() && playDeathAnim) {
        for (const Ref<Animator>& head : heads)
            if (head)
                head->SetBool(isDeadHash, true);
    } else if (auto* play = action.As<CAgentActionPlayAnimAtIndex>()) {
        // Checked before the cast, since a negative index would become a huge size_t. With three
        // heads, 0 to 2 pass.
        Require(play->Index >= 0 && static_cast<size_t>(play->Index) < heads.size(),
                "There is no animator with this index");
        PlayState(heads[static_cast<size_t>(play->Index)].Get(), *play, play->CrossfadeTime, 0, play->NormalizedTime);
    }
}
