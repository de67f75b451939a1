/*
 * Takes one aim for each projectile and turns it by each of the attackDirections, so an attack
 * sends up to ProjectilesCount() times as many shots as there are directions. GetFireTarget
 * supplies the aim both at the start and in FireAll.
 */
#include "ai/states/CEnemyStateRangedAttackWithDirections.h"
#include "ai/CAgentAi.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateRangedAttackWithDirections, CEnemyStateRangedAttack)
    FIELDS(attackDirections, targetPlayer)
END

void CEnemyStateRangedAttackWithDirections::OnStateStart() {
    InitStateTime();
    if (std::optional<SAim> aim = GetFireTarget(0))
        StartAttack(*aim);
    if (targetPlayer)
        LookAt(Player().Position(), attackTime);
    attacked = false;
}

void CEnemyStateRangedAttackWithDirections::FireAll() {
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    for (int id = 0; id < ProjectilesCount(); id++) {
        std::optional<SAim> aim = GetFireTarget(id);
        if (!aim) {
            GoToState(nextState);
            continue;
        }
        if (targetPlayer)
            LookAt(owner->Position() + aim->dir, 0.05f);
        // Two projectiles and the directions -30, 0 and 30 make six shots from one origin. Only
        // projectile 0 brings sound and muzzle flash. The direction is turned, but targetPos stays
        // that of the unturned aim.
        for (size_t k = 0; k < attackDirections.size(); k++)
            SendFireAction(static_cast<int>(k), origin, {RotateY(aim->dir, attackDirections[k]), aim->targetPos},
                           id == 0 ? GetSoundId() : 0, id + 1, id == 0);
    }
}

std::optional<Aiming::SAim> CEnemyStateRangedAttackWithDirections::GetFireTarget(int projectileId) {
    if (targetPlayer)
        return CEnemyStateRangedAttack::GetFireTarget(projectileId);
    // Aims straight ahead, with the target as far away as the hero: if he is 6 units away on any
    // side, the target lies 6 units in front.
    Vec3 from = owner->GetRangedShootPointPosition(0), direction = owner->GetTransform().Forward();
    return SAim{direction, from + direction * Distance(from, Player().CenterPoint())};
}
