/*
 * Chooses a melee blow, a leap or a thrown grenade by the distance to the hero, then runs it on
 * fixed times in the state. Blow and grenade are handled here and share the fired flag; the leap
 * belongs to the base class. Two visual aids are switched on during an attack, the reach effect
 * and the projectile model on the boss, and OnStateEnd switches both off however the state ends.
 */
#include "ai/bosses/CEnemyStateBossZombieSlobberAttack.h"
#include "agents/actions/CAgentActionFireMeleeAi.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "agents/effects/Effects.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "data/ids/EEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossZombieSlobberAttack::CSlobberData)
END

DESCRIBE(CEnemyStateBossZombieSlobberAttack, CEnemyStateBossLeaping)
    FIELDS(data)
END

constexpr float blowRadius = 4;

CEnemyStateBossZombieSlobberAttack::ESlobberState CEnemyStateBossZombieSlobberAttack::GetState() const {
    float distance = Distance(owner->Position(), Player().Position());
    // Beyond 6 units, about a third of the rolls give a grenade whatever the distance. At 20 units
    // the rest are leaps; at 10 the last line gives a grenade anyway; at 4 it is the blow. Exactly
    // 6 counts as far enough for a grenade.
    if (distance > 6 && Random::Range(0, 100) > 65)
        return ESlobberState::Grenade;
    if (distance > 15)
        return ESlobberState::Jump;
    return distance < 6 ? ESlobberState::Melee : ESlobberState::Grenade;
}

void CEnemyStateBossZombieSlobberAttack::OnStateStart() {
    CEnemyStateBossLeaping::OnStateStart();
    state = GetState();
    StartAttack();
    TurnToPlayer();
    projectileVisible = false;
}

void CEnemyStateBossZombieSlobberAttack::StartAttack() {
    switch (state) {
    case ESlobberState::Melee:
        PlayAnim("Attack1");
        // Stays on until the blow lands, to show the hero where it will strike.
        ShowReach(true);
        return PlaySound(AiSounds::roar);
    case ESlobberState::Jump:
        PlayAnim("JumpStart");
        return PlaySound(AiSounds::windup);
    case ESlobberState::Grenade:
        PlayAnim("Attack3");
        return PlaySound(AiSounds::storm);
    case ESlobberState::None:
        break;
    }
    // A state without its own case ends here; the same holds for the switch in OnStateUpdate.
    throw OutOfRange("state", "Unknown attack of the slobber");
}

void CEnemyStateBossZombieSlobberAttack::ShowReach(bool on) const {
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 1, on));
}

void CEnemyStateBossZombieSlobberAttack::OnStateUpdate(int frame) {
    CEnemyStateBossLeaping::OnStateUpdate(frame);
    switch (state) {
    case ESlobberState::Melee:
        return UpdateMelee();
    case ESlobberState::Jump:
        return UpdateJump(AiSounds::volley);
    case ESlobberState::Grenade:
        return UpdateGrenade();
    case ESlobberState::None:
        break;
    }
    throw OutOfRange("state", "Unknown attack of the slobber");
}

// The last update may still have to attack, because a long frame delayed it.
void CEnemyStateBossZombieSlobberAttack::UpdateMelee() {
    if (stateTime >= MELEE_END_TIME)
        GoToState(EEnemyStateId::Idle);
    if (!fired && stateTime >= MELEE_FIRE_TIME) {
        // The warning goes off in the same update in which the blow is struck.
        ShowReach(false);
        // Taken once, so that the blow and its ground effect share one place; the effect sits half
        // a unit lower.
        Vec3 position = owner->MeleeShootPoint().Position();
        TriggerAction(CAgentActionFireMeleeAi::Get(owner.Get(), EEnemyWeapon::BossZombieSlobberMelee, position,
                                                   AiSounds::attack, blowRadius));
        DoPlayerDameraShake();
        Effects::Place(EParticleId::GroundImpact, position - Vec3{0, 0.5f, 0}, {0, 0, 1});
        fired = true;
    }
    FollowPlayer();
}

void CEnemyStateBossZombieSlobberAttack::UpdateGrenade() {
    if (stateTime >= GRENADE_END_TIME)
        GoToState(EEnemyStateId::Idle);
    // Must stay ahead of the shot. If a long frame passes both times at once, the model is shown
    // and then hidden again; in the reverse order it would stay visible until the state ends.
    if (!projectileVisible && stateTime > GRENADE_PROJECTILE_SHOW_TIME) {
        owner->SetActiveReplacementGraphics(0, true);
        projectileVisible = true;
    }
    if (!fired && stateTime >= GRENADE_FIRE_TIME) {
        owner->SetActiveReplacementGraphics(0, false);
        // The direction comes from where the shoot point faces, while the target is the hero's
        // position at this moment; he can still walk away from it.
        Fire({.weapon = EEnemyWeapon::BossZombieSlobberGun,
              .direction = owner->GetRangedShootPoint(0).point->Forward(),
              .origin = owner->GetRangedShootPointPosition(0),
              .target = Player().Position()});
        fired = true;
    }
    FollowPlayer();
}

void CEnemyStateBossZombieSlobberAttack::OnStateEnd() {
    // Done whatever the attack was, because the state can end between showing the model and
    // throwing it.
    owner->SetActiveReplacementGraphics(0, false);
    ShowReach(false); // it may have died before its attack
    CEnemyStateBossLeaping::OnStateEnd();
}

void CEnemyStateBossZombieSlobberAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // Blow and grenade each have a weapon of their own, and both must be listed whichever attack
    // is chosen later.
    weapons.insert(weapons.end(), {EEnemyWeapon::BossZombieSlobberMelee, EEnemyWeapon::BossZombieSlobberGun});
}
