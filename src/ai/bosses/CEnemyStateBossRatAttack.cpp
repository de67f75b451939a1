/*
 * Fires the rat's thorns one after the other, spread over a fixed angle around the direction of
 * its shoot point.
 */
#include "ai/bosses/CEnemyStateBossRatAttack.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossRatAttack, CEnemyStateBossWithTwoAttacks)
    FIELDS(normalFireProjectilesCount, normalDelayBetweenFires, normalFireAngle, weapon)
END

void CEnemyStateBossRatAttack::DoFire1() {
    // Takes the direction of the muzzle, not of the hero. With the default values the five thorns
    // have delays of 0 to 0.4 s.
    Vec3 forward = owner->GetRangedShootPoint(0).point->Forward();
    for (int i = 0; i < normalFireProjectilesCount; i++)
        Fire({.weapon = weapon,
              .direction = Aiming::Fan(forward, normalFireAngle, i, normalFireProjectilesCount),
              .origin = owner->GetRangedShootPointPosition(0),
              .delay = normalDelayBetweenFires * static_cast<float>(i),
              .hiddenDistance = SHOW_PROJECTILE_DISTANCE,
              .sound = AiSounds::attack,
              .muzzle = true});
}
// DoAttack2 changes to another state instead of firing, so a call that arrives here is a mistake
// and must be noticed.
void CEnemyStateBossRatAttack::DoFire2() { throw NotSupported("The rat's second attack is a state of its own"); }

void CEnemyStateBossRatAttack::AddNextStates(std::vector<EEnemyStateId>& next) const {
    // RootMotionAttack has to be named because DoAttack2 goes there.
    next.insert(next.end(), {EEnemyStateId::Idle, EEnemyStateId::RootMotionAttack});
}
