/*
 * Runs one of three attacks per visit to the state: a dash with knives, a ring of tornadoes, or a
 * chase with a chain. OnStateStart picks the attack, and Begin opens each phase by setting the
 * state, its duration and a fresh clock. OnStateUpdate then passes control to the method of the
 * current phase. Dash and chain have a preparation phase first, the tornadoes don't. All three
 * attacks end by going to Idle.
 */
#include "ai/bosses/CEnemyStateBossRazorblade.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/AiSounds.h"
#include "ai/Aiming.h"
#include "ai/CAgentAi.h"
#include "ai/Shots.h"
#include "ai/bosses/AttackList.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/navigation/Navigation.h"
#include "platform/physics/Physics.h"

DESCRIBE(CEnemyStateBossRazorblade, CEnemyStateWithTimer)
    FIELDS(patternStates, dashSpeed, dashKnifeCount, dashFireAngle, tornadoCount, chainDuration, moveSpeed,
           stopDistance, damageRadius)
END

constexpr uint32_t chainEnds = 149880888;
constexpr float fade = 0.2f; // seconds

// --- Choice of the attack --------------------------------------------------------------------------------------------

CEnemyStateBossRazorblade::ERazorbladePatternState CEnemyStateBossRazorblade::StartRandomState() {
    // The rolled index is cast straight to the enum, so Dash, Tornado and Chain must keep the
    // values 0, 1 and 2.
    return static_cast<ERazorbladePatternState>(AttackList::Roll({0.33f, 0.66}));
}

void CEnemyStateBossRazorblade::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    // Set on every start, whichever attack follows.
    owner->Motor->SetMoveSpeed(moveSpeed);
    switch (AttackList::Next(patternStates, patternIndex, &StartRandomState)) {
    case ERazorbladePatternState::Dash:
        PrepareDash();
        break;
    case ERazorbladePatternState::Tornado:
        StartTornado();
        break;
    // Covers Chain and also any value without a case of its own.
    default:
        PrepareChain();
        break;
    }
    // One flag serves both knives and tornadoes, since a visit to the state runs a single attack.
    attacked = false;
}

void CEnemyStateBossRazorblade::Begin(ERazorbladeState next, float duration, const char* anim) {
    state = next;
    // Restarts the clock, so every time in a phase counts from its own beginning. Without this the
    // chain's preparation would be taken off chainDuration, and the dash would lose its first
    // second.
    stateTime = 0;
    attackDuration = duration;
    PlayAnim(anim, fade);
}

void CEnemyStateBossRazorblade::PlayParticle(int index, bool isOn) const {
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), index, isOn));
}

void CEnemyStateBossRazorblade::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (state) {
    case ERazorbladeState::DashAttackPrepare:
        if (stateTime > attackDuration)
            StartDash();
        return;
    case ERazorbladeState::DashAttack:
        return UpdateDash();
    case ERazorbladeState::TornadoAttack:
        return UpdateTornado();
    case ERazorbladeState::ChainAttackPrepare:
        if (stateTime > attackDuration)
            StartChain();
        return;
    case ERazorbladeState::ChainAttack:
        return UpdateChain();
    case ERazorbladeState::None:
        break;
    }
    // Reached for None or an unknown value, as the other cases return.
    throw OutOfRange("state", "Unknown attack of the razorblade");
}

void CEnemyStateBossRazorblade::OnStateEnd() {
    CEnemyStateWithTimer::OnStateEnd();
    // Switches off both effects even if the state is left early. During the preparation only
    // effect 0 is on, but the phase isn't told apart here.
    if (state == ERazorbladeState::ChainAttackPrepare || state == ERazorbladeState::ChainAttack)
        for (int whirl : {0, 1})
            PlayParticle(whirl, false);
}

// --- Dash -----------------------------------------------------------------------------------------------------------

void CEnemyStateBossRazorblade::PrepareDash() {
    Begin(ERazorbladeState::DashAttackPrepare, DASH_ATTACK_PREPARE_TIME, "DashStart");
    LookAt(Player().Position(), 0.3f);
    PlaySound(AiSounds::roar);
}

// Up to the next wall behind the hero.
void CEnemyStateBossRazorblade::StartDash() {
    constexpr float farthest = 100;
    // Aims at where the hero is now. The dash doesn't correct its course afterwards.
    Vec3 from = owner->CenterPoint(), direction = Normalized(Player().CenterPoint() - from);
    std::optional<RayHit> wall = Physics::Ray(from, direction, farthest, CObjectLayerMask::StaticGeometry());
    // Without a wall within 100 units the dash ends at the hero's centre.
    Vec3 target = wall ? wall->point : Player().CenterPoint();
    // Time is distance over speed: 24 units at the default 16 take 1.5 s. The throw is timed from
    // this value too.
    Begin(ERazorbladeState::DashAttack, Distance(target, from) / dashSpeed, "DashAttack");
    fireTime = DASH_ATTACK_FIRE_TIME;
    throwAnim = false;
    // Looks 10 units past the target, so the point stays ahead of the boss even when it arrives.
    LookAt(target + direction * 10, 0.2f);
    StartAction(CAgentActionChargeAi::Get(owner.Get(), target, attackDuration, std::numeric_limits<float>::max()));
}

void CEnemyStateBossRazorblade::UpdateDash() {
    constexpr float near = 3;
    // A dash of 1.5 s starts the throwing animation after 0.3 s and lets the knives go after 1 s.
    // One that lasts 0.875 s or less is over before its knives are due.
    float throwTime = attackDuration / 5;
    // Ends when the time is up, the charge is gone or the target is less than 3 units away. The
    // test for the charge must come before its TargetPos is read, and ThrowKnives relies on it as
    // well.
    if (stateTime > attackDuration || !chargeAction ||
        CUtils::HorizontalDistance(chargeAction->TargetPos, owner->Position()) < near) {
        PlayAnim("DashEnd", fade);
        return GoToState(EEnemyStateId::Idle);
    }
    if (!throwAnim && stateTime > throwTime) {
        throwAnim = true;
        PlayAnim("DashThrow", fade);
    }
    if (!attacked && stateTime > throwTime + fireTime)
        ThrowKnives();
}

void CEnemyStateBossRazorblade::ThrowKnives() {
    attacked = true;
    // At right angles to the run rather than towards the hero, so the knives leave sideways.
    Vec3 right = RotateY(Normalized(chargeAction->TargetPos - owner->Position()), 90);
    Shots::Fan(*owner,
               {.weapon = EEnemyWeapon::BossRazorbladeDash,
                .origin = owner->Position(),
                .target = Player().CenterPoint(),
                .hiddenDistance = 2,
                .sound = AiSounds::attack},
               right, dashFireAngle, dashKnifeCount);
}

// --- Tornadoes ------------------------------------------------------------------------------------------------------

void CEnemyStateBossRazorblade::StartTornado() {
    Begin(ERazorbladeState::TornadoAttack, TORNADO_ATTACK_DURATION, "TornadoAttack");
    // The tornadoes are due after 1 s, while the animation phase goes on to 2.167 s.
    fireTime = TORNADO_ATTACK_FIRE_TIME;
    PlaySound(AiSounds::windup);
}

void CEnemyStateBossRazorblade::UpdateTornado() {
    if (stateTime > attackDuration)
        return GoToState(EEnemyStateId::Idle);
    // The flag keeps the ring to one per attack, since this condition stays true until the phase
    // ends.
    if (!attacked && stateTime > fireTime)
        FireTornadoes();
}

void CEnemyStateBossRazorblade::FireTornadoes() {
    attacked = true;
    // Flattened before it is normalised, so a height difference between hero and boss doesn't tilt
    // the ring.
    Vec3 first = Normalized(CUtils::HorizontalVec3(Player().CenterPoint() - owner->Position()));
    for (int i = 0; i < tornadoCount; i++)
        Fire({.weapon = EEnemyWeapon::BossRazorbladeTornado,
              .direction = Aiming::Ring(first, i, tornadoCount),
              .origin = owner->Position(),
              .target = Player().CenterPoint(),
              .hiddenDistance = 2,
              .sound = AiSounds::volley});
}

// --- Chain ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossRazorblade::PrepareChain() {
    // Effect 0 starts with the preparation, effect 1 with the attack itself. OnStateEnd turns both
    // off.
    Begin(ERazorbladeState::ChainAttackPrepare, CHAIN_ATTACK_PREPARE_TIME, "ChainStart");
    PlaySound(AiSounds::storm);
    PlayParticle(0, true);
}

void CEnemyStateBossRazorblade::StartChain() {
    Begin(ERazorbladeState::ChainAttack, chainDuration, "ChainAttack");
    PlayParticle(1, true);
}

void CEnemyStateBossRazorblade::UpdateChain() {
    if (stateTime > attackDuration) {
        PlayAnim("ChainEnd", fade);
        GoToState(EEnemyStateId::Idle);
        return PlaySound(chainEnds);
    }
    // Within stopDistance no new chase is started, but the ground is still hit below.
    if (Distance(owner->Position(), Player().Position()) > stopDistance)
        FollowPlayer();
    HitGround();
}

void CEnemyStateBossRazorblade::FollowPlayer() {
    Vec3 hero = Player().Position();
    // Heads for a point one unit past the hero: from 0 towards a hero at 5, the goal is 6. The
    // caller has made sure that the two are apart, so there is a direction to normalise. If no
    // navigable point is found, no new chase starts.
    std::optional<Vec3> behind = Navigation::Nearest(hero + Normalized(hero - owner->Position()), 10);
    if (behind)
        StartAction(CAgentActionChaseAi::Get(owner.Get(), *behind, 1));
}

void CEnemyStateBossRazorblade::HitGround() const {
    auto* chain = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossRazorbladeChain);
    // The weapon is never fired as a projectile. Its record is needed for the damage and the
    // collision mask.
    Require(chain, "The razorblade has no chain");
    // Called in every update of the chain attack until its time is up, with no interval of its
    // own. The centre is shoot point 1 brought down to the floor, so the blast moves with the
    // chain.
    Shots::Explode(*owner, {.id = EExplosionId::Chain,
                            .position = CUtils::HorizontalVec3(owner->GetRangedShootPointPosition(1)),
                            .damage = chain->damage,
                            .radius = damageRadius,
                            .force = 2,
                            .hurts = chain->damageGeometryCollisionMask});
}

void CEnemyStateBossRazorblade::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::BossRazorbladeChain, EEnemyWeapon::BossRazorbladeDash,
                                   EEnemyWeapon::BossRazorbladeTornado});
}
