/*
 * Swings neighbouring beams in opposite directions along a curve instead of turning them all one
 * way, and adds eight projectiles to each ring, while the base class still starts, stores and ends
 * the lasers.
 */
#include "ai/bosses/CEnemyStateBossElectroProAttack.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyStateBossElectroProAttack, CEnemyStateBossElectroAttack)
    FIELDS(laserLocalRotationCurve)
END

Routine CEnemyStateBossElectroProAttack::UpdateLaserRotation(float duration) {
    // The curve gives an angle from the first direction, not a step: at 30, beams 0 and 2 stand 30
    // degrees to one side of their start and beams 1 and 3 to the other.
    std::array<Vec3, LASER_LINES_COUNT> begun;
    for (size_t i = 0; i < begun.size(); i++)
        begun[i] = laserFires[i] ? laserFires[i]->Direction : Vec3{0, 0, 1};
    for (float time = 0; duration > time;) {
        time += Time::Delta();
        float angle = laserLocalRotationCurve.Evaluate(time / duration);
        for (size_t i = 0; i < begun.size(); i++)
            if (laserFires[i])
                laserFires[i]->UpdateDir(RotateY(begun[i], i % 2 == 0 ? angle : -angle));
        co_await NextFrame();
    }
}

void CEnemyStateBossElectroProAttack::OnCircleEjected() {
    for (int i = 0; i < 8; i++)
        Fire({.weapon = EEnemyWeapon::BossElectroProProjectile,
              .direction = Aiming::Ring({0, 0, 1}, i, 8),
              .origin = owner->GetRangedShootPointPosition(0)});
}

void CEnemyStateBossElectroProAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    CEnemyStateBossElectroAttack::AddWeapons(weapons);
    weapons.push_back(EEnemyWeapon::BossElectroProProjectile);
}
