/*
 * Fires either a cross of four lasers that turns with the boss or a series of growing rings, as
 * doAttack1 tells. Aim lines drawn at the start are replaced in FireLasers by laser actions, which
 * turn frame by frame with the same speed and sign as the body. OnStateUpdate ends the beams by
 * state time, while EjectCircles runs as a routine of the owner and may outlast the state. The raw
 * pointers in laserFires count only while their actions run, so OnActionStop and DisableLasers
 * empty the slots.
 */
#include "ai/bosses/CEnemyStateBossElectroAttack.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/CAgentEnemyBossElectro.h"
#include "ai/bosses/CBossDamageCircle.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"
#include "platform/render/Figure.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyStateBossElectroAttack, CEnemyStateBossWithTwoAttacks)
    FIELDS(attack1RotationSpeed, attack2CirclesCount, attack2CirclesSpawnDelay, attack2CirclesScaleSpeed,
           attack2CirclesRotationSpeed, attack2CirclesCircleLifetimeInSecs, circleTemplate, laserGun, circleGun)
END

// seconds
constexpr float spinsFrom = 1;
constexpr float lasersEndBefore = 0.6f, lasersStandBefore = 0.9f; // before the end of the attack

Vec3 CEnemyStateBossElectroAttack::Diagonal(int index) {
    // Steps of 90 degrees from one diagonal: indices 0 to 3 turn it by 90, 180, 270 and 360
    // degrees, which gives each diagonal once.
    return RotateY(Normalized(Vec3{1, 0, 1}), 90.0f * static_cast<float>(index + 1));
}

void CEnemyStateBossElectroAttack::Init(CAgentAi* newOwner) {
    CEnemyStateBossWithTwoAttacks::Init(newOwner);
    if (auto* circle = IBundleHost::Current().GetBundleManager().LoadItem<CBossDamageCircle>(circleTemplate))
        Figure::Prepare(circle->GetObject());
}

void CEnemyStateBossElectroAttack::OnStateStart() {
    CEnemyStateBossWithTwoAttacks::OnStateStart();
    attack1StopSoundPlying = doAttack1;
    if (!doAttack1)
        return;
    PlaySound(AiSounds::attack);
    for (int i = 0; i < LASER_LINES_COUNT; i++)
        signs.Draw(owner->GetRangedShootPointPosition(0), Diagonal(i));
}

void CEnemyStateBossElectroAttack::OnStateUpdate(int frame) {
    CEnemyStateBossWithTwoAttacks::OnStateUpdate(frame);
    if (lasersEndTime && *lasersEndTime <= stateTime)
        DisableLasers();
    if (!doAttack1)
        return;
    // Waits one second, then draws the sign once; while the action runs, rotate keeps this from
    // being repeated. UpdateLaserRotation reads the same sign, so a new draw would turn the beams
    // the other way.
    if (stateTime > spinsFrom && !rotate) {
        rotationSpeedMod = Random::Value() > 0.5f ? 1 : -1;
        StartAction(CAgentActionRotate::Get(owner.Get(), attack1RotationSpeed * rotationSpeedMod));
    }
    if (attack && stateTime >= attack->Duration - 1)
        StopLaserSound();
}

void CEnemyStateBossElectroAttack::StopLaserSound() {
    // The exchange lets the sound play once, though OnStateUpdate calls this on each frame of the
    // last second and OnStateEnd calls it again.
    if (std::exchange(attack1StopSoundPlying, false))
        PlaySound(AiSounds::release);
}

void CEnemyStateBossElectroAttack::OnStateEnd() {
    CEnemyStateBossWithTwoAttacks::OnStateEnd();
    signs.Clear();
    owner->StopRoutine(laserRoutine);
    DisableLasers();
    StopLaserSound();
    // Only death stops the rings here. Otherwise those still due are ejected during the next
    // state, which is why EjectCircles checks for death itself.
    if (owner->IsDead())
        owner->StopRoutine(circleRoutine);
}

void CEnemyStateBossElectroAttack::OnActionStop(CAgentAction& action) {
    CEnemyStateBossWithTwoAttacks::OnActionStop(action);
    for (CAgentActionFireLaserAi*& laser : laserFires)
        if (laser == &action)
            laser = nullptr;
}

void CEnemyStateBossElectroAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {laserGun, circleGun});
}

// --- Lasers ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossElectroAttack::DoFire1() { laserRoutine = owner->StartRoutine(FireLasers()); }

Routine CEnemyStateBossElectroAttack::FireLasers() {
    signs.Clear();
    Vec3 origin = owner->GetRangedShootPointPosition(0);
    lasersEndTime = attack1Duration - lasersEndBefore;
    for (int i = 0; i < LASER_LINES_COUNT; i++) {
        auto* laser =
            CAgentActionFireLaserAi::Get(owner.Get(), laserGun, Diagonal(i), origin, AiSounds::attack, 0, false);
        // Stored before the start, so that OnActionStop finds the slot even if the action stops at
        // once.
        laserFires[static_cast<size_t>(i)] = laser;
        StartAction(laser);
    }
    // The turn is counted from the shot, not from the start of the state: with an attack1Duration
    // of 5 it lasts 3.5 seconds, while the beams go out at 4.4 in state time.
    co_await UpdateLaserRotation(attack1Duration - lasersStandBefore - lasersEndBefore);
    PlayAnim("Fire1End");
}

Routine CEnemyStateBossElectroAttack::UpdateLaserRotation(float duration) {
    for (float time = 0; time < duration;) {
        time += Time::Delta();
        for (CAgentActionFireLaserAi* laser : laserFires)
            if (laser)
                laser->UpdateDir(RotateY(laser->Direction, attack1RotationSpeed * rotationSpeedMod * Time::Delta()));
        co_await NextFrame();
    }
}

void CEnemyStateBossElectroAttack::DisableLasers() {
    // Copies the pointers, as SetSuccess may lead to OnActionStop, which clears the slot in the
    // array.
    for (CAgentActionFireLaserAi* laser : laserFires)
        if (laser)
            laser->SetSuccess();
    laserFires = {};
    lasersEndTime.reset();
}

// --- Rings --------------------------------------------------------------------------------------------------------

void CEnemyStateBossElectroAttack::DoFire2() { circleRoutine = owner->StartRoutine(EjectCircles()); }

Routine CEnemyStateBossElectroAttack::EjectCircles() {
    for (int i = 0; i < attack2CirclesCount; i++) {
        // Origin and aim are taken before the wait, so a ring starts from where the boss stood and
        // heads for where the hero was one delay earlier. With the defaults the rings come after
        // 0.5, 1 and 1.5 seconds.
        Vec3 position = owner->GetRangedShootPointPosition(0);
        Vec3 toHero = Normalized(CUtils::HorizontalVec3(Player().Position() - owner->Position()));
        Vec3 forward = RotateY(toHero, Random::Range(-20.0f, 20.0f));
        co_await Seconds(attack2CirclesSpawnDelay);
        if (owner->IsDead()) // it may have died in another state
            co_return;
        EjectCircle(position, forward);
    }
    co_await Seconds(0.25f);
    PlayAnim("Attack2End", 0);
}

void CEnemyStateBossElectroAttack::EjectCircle(Vec3 position, Vec3 forward) {
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, true));
    OnCircleEjected();
    PlaySound(AiSounds::volley);
    auto* circle = IBundleHost::Current().GetBundleManager().Instantiate<CBossDamageCircle>(circleTemplate);
    auto* gun = owner->GetWeapon<CConfigEnemyWeapon>(circleGun);
    if (!circle || !gun)
        return;
    auto [leftBottom, rightTop] = BossFloor::VisibleArea();
    circle->Init(position, leftBottom, rightTop, attack2CirclesScaleSpeed, attack2CirclesRotationSpeed, forward,
                 Time::SinceLevelLoad() + attack2CirclesCircleLifetimeInSecs, gun->damage);
    if (auto* boss = dynamic_cast<CAgentEnemyBossElectro*>(owner.Get()))
        boss->AddCircle(*circle);
}
