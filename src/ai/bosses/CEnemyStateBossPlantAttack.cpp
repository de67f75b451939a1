/*
 * Supplies the shots for two attacks whose choice and timing lie in the base class. The first is a
 * random spray towards the hero that leaves out the angles PlantFirePatterns rejects, the second a
 * regular fan of rows. While the first attack runs, the update also plays its closing animation
 * shortly before the end.
 */
#include "ai/bosses/CEnemyStateBossPlantAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/PlantFirePatterns.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossPlantAttack, CEnemyStateBossWithTwoAttacks)
    FIELDS(projectilesCount, attack1Weapon, attack2Weapon)
END

void CEnemyStateBossPlantAttack::OnStateStart() {
    CEnemyStateBossWithTwoAttacks::OnStateStart();
    // Must be cleared at each start, or the closing animation would play in the first visit to the
    // state only.
    stopFiringAnimPlayed = false;
}

void CEnemyStateBossPlantAttack::OnStateUpdate(int frame) {
    CEnemyStateBossWithTwoAttacks::OnStateUpdate(frame);
    // Applies to the first attack alone, and only while an attack is there to ask for its
    // Duration. An attack of 3 s closes from 2.3 s on.
    if (!attack || !doAttack1 || stopFiringAnimPlayed || stateTime < attack->Duration - 0.7f)
        return;
    stopFiringAnimPlayed = true;
    PlayAnim("Fire1End");
}

void CEnemyStateBossPlantAttack::DoFire1() {
    Vec3 origin = owner->GetRangedShootPointPosition(1), aim = CUtils::HorizontalVec3(Player().Position() - origin);
    // Rolled once per spray, because all projectiles must be tested against the same lane. A
    // projectile without an angle is skipped, so fewer than projectilesCount may fly.
    float lane = PlantFirePatterns::RollLane();
    for (int i = 0; i < projectilesCount; i++)
        if (auto angle = PlantFirePatterns::RollAngle(lane))
            Fire({.weapon = attack1Weapon,
                  .direction = Normalized(RotateY(aim, *angle)),
                  .origin = origin,
                  .delay = Random::Range(0.7f, 1.3f),
                  .sound = AiSounds::attack,
                  .shootPoint = 1,
                  .muzzle = true});
}

void CEnemyStateBossPlantAttack::Fire2A() {
    Vec3 origin = owner->GetRangedShootPointPosition(0), aim = CUtils::HorizontalVec3(Player().Position() - origin);
    // The rows come from a whole-number division: 45 projectiles give 4 rows of 10 thorns, and
    // fewer than 10 give none. Rows leave at 0.8 s, 1 s, 1.2 s and so on.
    for (int rib = 0; rib < 10; rib++)
        for (int row = 0; row < projectilesCount / 10; row++)
            Fire({.weapon = attack2Weapon,
                  .direction = Normalized(RotateY(aim, -70 + 14 * static_cast<float>(rib))),
                  .origin = origin,
                  .delay = 0.8f + 0.2f * static_cast<float>(row),
                  .sound = AiSounds::volley,
                  .muzzle = true});
}

void CEnemyStateBossPlantAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {attack1Weapon, attack2Weapon});
}
