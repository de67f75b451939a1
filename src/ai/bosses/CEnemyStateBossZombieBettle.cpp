/*
 * Fires full circles of shots in three patterns, while the base classes choose the pattern and its
 * moment. All the shots of a pattern are ordered in one call, and their delays turn them into
 * successive rings. Angles count from the fixed z axis, so the gaps lie the same way however the
 * boss is turned.
 */
#include "ai/bosses/CEnemyStateBossZombieBettle.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/EAnimEvent.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CEnemyStateBossZombieBettle, CEnemyStateBossWithThreeAttacks)
END

constexpr int shotsInRing = 16;
// 22.5 degrees between neighbouring shots of a ring.
constexpr float step = 360.0f / shotsInRing;

void CEnemyStateBossZombieBettle::FireAt(EEnemyWeapon weapon, float angle, float delay) const {
    Fire({.weapon = weapon,
          .direction = RotateY({0, 0, 1}, angle),
          .origin = owner->GetRangedShootPointPosition(0),
          .delay = delay,
          .sound = AiSounds::attack});
}

void CEnemyStateBossZombieBettle::OpenShell() const {
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 1, true));
}

void CEnemyStateBossZombieBettle::DoFire1() {
    OpenShell();
    // The second ring, 0.2 seconds later, is turned by half a step, 11.25 degrees, so it flies
    // through the gaps of the first. Together they make 32 shots.
    for (int i = 0; i < shotsInRing; i++) {
        float angle = step * static_cast<float>(i);
        FireAt(EEnemyWeapon::BossBettle2, angle, 0);
        FireAt(EEnemyWeapon::BossBettle2, angle + step / 2, 0.2f);
    }
}

void CEnemyStateBossZombieBettle::DoFire2() {
    constexpr int rings = 4;
    // Rings 0 and 2 use the angles 0, 22.5 and so on, rings 1 and 3 lie half a step between them.
    // They leave 0.25 seconds apart, 64 shots in all.
    for (int i = 0; i < shotsInRing; i++)
        for (int ring = 0; ring < rings; ring++)
            FireAt(EEnemyWeapon::BossBettle1, step * (static_cast<float>(i) + (ring % 2 == 0 ? 0 : 0.5f)),
                   0.25f * static_cast<float>(ring));
}

void CEnemyStateBossZombieBettle::DoFire3() {
    constexpr int arms = 11, rings = 8;
    constexpr float turn = 9.5f;
    // Eleven arms stand about 32.7 degrees apart, and each ring is turned 9.5 degrees further than
    // the one before. The eighth ring leaves after 1.75 seconds, turned by 66.5 degrees, which
    // bends the arms into spirals.
    for (int arm = 0; arm < arms; arm++)
        for (int ring = 0; ring < rings; ring++)
            FireAt(EEnemyWeapon::BossBettle1, 360.0f / arms * static_cast<float>(arm) + turn * static_cast<float>(ring),
                   0.25f * static_cast<float>(ring));
    OpenShell();
}

void CEnemyStateBossZombieBettle::OnAnimEvent(int event) {
    if (EAnimEvent(event) == EAnimEvent::PlaySound1)
        PlaySound(AiSounds::attack);
}

void CEnemyStateBossZombieBettle::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::BossBettle1, EEnemyWeapon::BossBettle2});
}
