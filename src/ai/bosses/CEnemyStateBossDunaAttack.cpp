/*
 * Fires a randomly scattered spray at the hero, on top of a base state that decides when to fire.
 * The boss turns to the hero in every update.
 */
#include "ai/bosses/CEnemyStateBossDunaAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossDunaAttack, CEnemyStateBossWithTwoAttacks)
    FIELDS(projectilesCount)
END

void CEnemyStateBossDunaAttack::OnStateUpdate(int frame) {
    CEnemyStateBossWithTwoAttacks::OnStateUpdate(frame);
    LookAt(Player().Position(), 0.03f);
}

void CEnemyStateBossDunaAttack::DoFire1() {
    constexpr float width = 35, latest = 0.3f;
    Vec3 mouth = owner->GetRangedShootPointPosition(0);
    // Flattened, so the height of the mouth doesn't tilt the shots.
    Vec3 aim = Normalized(CUtils::HorizontalVec3(Player().Position() - mouth));
    for (int i = 0; i < projectilesCount; i++) {
        // Each shot gets its own offset, an angle within 35 degrees to either side and a delay of
        // up to 0.3 seconds, so the spray is 70 degrees wide and doesn't leave all at once.
        Vec3 beside = Random::InBall() * 2;
        float angle = Random::Range(-width, width);
        Fire({.weapon = EEnemyWeapon::BosssDuna,
              .direction = RotateY(aim, angle),
              .origin = mouth + CUtils::HorizontalVec3(beside),
              .delay = Random::Range(0.0f, latest),
              .sound = AiSounds::attack});
    }
}
