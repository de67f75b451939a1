/*
 * Supplies the shots for three attacks chosen by the base class. The first two share Spray and
 * differ in their projectile count and in the function that spreads the shots over time. The third
 * fires a fan in rows, some of which are turned a little to the side. The update adds a closing
 * animation to the attacks that need one.
 */
#include "ai/bosses/CEnemyStateBossPlantBuffAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/PlantFirePatterns.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CEnemyStateBossPlantBuffAttack, CEnemyStateBossWithThreeAttacks)
    FIELDS(projectilesCountFire1, projectilesCountFire2, projectilesCountFire3)
END

void CEnemyStateBossPlantBuffAttack::OnStateStart() {
    CEnemyStateBossWithThreeAttacks::OnStateStart();
    stopFiringAnimPlayed = false;
}

void CEnemyStateBossPlantBuffAttack::OnStateUpdate(int frame) {
    CEnemyStateBossWithThreeAttacks::OnStateUpdate(frame);
    // The attack with id 2 gets no closing animation. For the others it starts once, 0.7 s before
    // the end.
    if (!attack || attackId == 2 || stopFiringAnimPlayed || stateTime < attack->Duration - 0.7f)
        return;
    stopFiringAnimPlayed = true;
    PlayAnim("Fire1End");
}

// The delay function is called only for projectiles that get an angle, but with their index in the
// full count, so skipped ones leave small pauses in an ordered spray.
void CEnemyStateBossPlantBuffAttack::Spray(int count, float (*delay)(int index, int count)) {
    Vec3 origin = owner->GetRangedShootPointPosition(1), aim = CUtils::HorizontalVec3(Player().Position() - origin);
    float lane = PlantFirePatterns::RollLane();
    for (int i = 0; i < count; i++)
        if (auto angle = PlantFirePatterns::RollAngle(lane))
            Fire({.weapon = EEnemyWeapon::BossPlantPro1,
                  .direction = Normalized(RotateY(aim, *angle)),
                  .origin = origin,
                  .delay = delay(i, count),
                  .sound = AiSounds::attack,
                  .shootPoint = 1,
                  .muzzle = true});
}

// One after the other, over about two seconds.
void CEnemyStateBossPlantBuffAttack::DoFire1() {
    // The last term equals 2 * i / count, so the length of the spray hardly depends on the count.
    // Of 100 projectiles, number 0 leaves after about 0.85 to 0.9 s and number 50 after 1.85 to
    // 1.9 s. A count of 0 never gets here, as Spray's loop doesn't run.
    Spray(projectilesCountFire1, [](int i, int count) {
        return Random::Range(0.05f, 0.1f) + 0.8f + 0.5f * static_cast<float>(i) / (static_cast<float>(count) * 0.25f);
    });
}
void CEnemyStateBossPlantBuffAttack::DoFire2() {
    // Ignores the index, so the projectiles leave in random order.
    Spray(projectilesCountFire2, [](int, int) { return Random::Range(0.7f, 1.8f); });
}

void CEnemyStateBossPlantBuffAttack::DoFire3() {
    // Rolled once for the whole volley, so that all ribs shift the same rows.
    bool everySecond = Random::Range(0, 100) < 50;
    Vec3 origin = owner->GetRangedShootPointPosition(0), aim = CUtils::HorizontalVec3(Player().Position() - origin);
    for (int rib = 0; rib < 8; rib++)
        for (int row = 0; row < projectilesCountFire3 / 8; row++) {
            // Either rows 1, 3, 5 are shifted, or rows 2, 5, 8. The shift of 7 degrees is less
            // than half of the 17.5 between two ribs. The default of 50 projectiles gives 6 rows
            // of 8, so 48 fly.
            bool isBeside = everySecond ? row % 2 != 0 : (row + 1) % 3 == 0;
            Fire({.weapon = EEnemyWeapon::BossPlantPro2,
                  .direction =
                      Normalized(RotateY(aim, -70 + 17.5f * static_cast<float>(rib) + (isBeside ? 7.0f : 0.0f))),
                  .origin = origin,
                  .delay = 0.8f + 0.15f * static_cast<float>(row),
                  .sound = AiSounds::volley,
                  .muzzle = true});
        }
}

void CEnemyStateBossPlantBuffAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::BossPlantPro1, EEnemyWeapon::BossPlantPro2});
}
