/*
 * Moves the base class's target point one unit back towards the thrower and down to the height of
 * the hero's position, leaving the direction alone.
 */
#include "ai/states/CEnemyStateRangedAttackBalistics.h"
#include "ai/CAgentAi.h"
#include "engine/CUtils.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateRangedAttackBalistics, CEnemyStateRangedAttack)
END

std::optional<Aiming::SAim> CEnemyStateRangedAttackBalistics::GetFireTarget(int projectileId) {
    std::optional<SAim> aim = CEnemyStateRangedAttack::GetFireTarget(projectileId);
    if (aim) {
        // The offset is normalized, so the shift is one unit at any range.
        aim->targetPos -= Normalized(CUtils::HorizontalVec3(aim->targetPos - owner->Position()));
        aim->targetPos.y = Player().Position().y;
    }
    return aim;
}
