/*
 * Replaces the whole base update, including its timer and FireAll, and measures time from the
 * start of the attack action. It makes one attack per visit, whatever attacksInRow says.
 */
#include "ai/states/CEnemyStateRangedAttackMolotowPro.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"

DESCRIBE(CEnemyStateRangedAttackMolotowPro, CEnemyStateRangedAttackBalistics)
END

void CEnemyStateRangedAttackMolotowPro::OnStateUpdate(int) {
    if (!attack)
        return;
    float now = Time::SinceLevelLoad();
    if (now >= attack->StartTime + attack->Duration) {
        GoToState(nextState);
        owner->BlackBoard.attacksInRowDone = 0;
    } else if (!attacked && now >= attack->StartTime + attackTime) {
        attacked = true;
        // The hand index is projectile index, shoot point and order at once, so the second bottle
        // leaves delayBetweenShots after the first.
        for (int hand = 0; hand < 2; hand++)
            if (std::optional<SAim> aim = GetFireTarget(hand))
                SendFireAction(hand, owner->GetRangedShootPointPosition(hand), *aim, AiSounds::attack, hand, true);
            else
                GoToState(nextState);
    }
}
