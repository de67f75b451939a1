/*
 * Runs a boss attack in phases: rage, dig down, bite from below up to four times, and dig up at
 * home. OnStateUpdate moves through the phases, using state time up to the end of digging down and
 * level time for the bites and the way up. While the boss is away it is immortal and has no
 * colliders, and its collision damage is on only during a bite. OnStateEnd restores all of this,
 * also after an interruption. The effects are created once, hidden, and shown again by routines.
 */
#include "ai/bosses/CEnemyStateBossDunaAttackUnderground.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "agents/animation/CAnimatorControllerBase.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/CEnemyCollider.h"
#include "ai/CEnemyManager.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/BossSummons.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "battle/Battle.h"
#include "data/ids/EAiId.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossDunaAttackUnderground, CEnemyStateWithTimer)
    FIELDS(timeOfDisplayBiteParticleBeforeBiteAnim, biteDelay, dunaDigParticleTemplate, dunaMarkerTemplate,
           wormRevevalTemplate)
END

constexpr int maxBites = 4;
constexpr size_t maxEnemies = 3;    // with more enemies, no worms are summoned
constexpr float effectDuration = 2; // seconds
constexpr float wormDelay = 0.5f;   // seconds, so that a hero who stands there can step aside
// Seconds from the start of a bite to its damage, and duration of the damage.
constexpr float biteDamageDelay = 0.405f, biteDamageDuration = 0.7f;

// Counting the boss means that a result of 1 stands for a boss that is alone.
static size_t EnemyCount() { return CurrentBattle::Enemies()->enemies.size(); } // includes the boss itself

// --- Effects --------------------------------------------------------------------------------------------------------

void CEnemyStateBossDunaAttackUnderground::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    TryCreateParticles();
}

void CEnemyStateBossDunaAttackUnderground::TryCreateParticles() {
    // Init and OnStateStart both call this. The second call does nothing unless OnReturnToPool has
    // destroyed the holder in between.
    if (particlesHolder)
        return;
    particlesHolder = &SceneObject::Create("DunaParticles");
    auto make = [this](const SBundleLink& link) {
        auto* made =
            IBundleHost::Current().GetBundleManager().Instantiate<Transform>(link, &particlesHolder->GetTransform());
        // Effects stay hidden until they are shown. One that couldn't be made is kept as null, and
        // DoShowParticle skips it.
        if (made)
            made->GetObject().SetActive(false);
        return SShown{made ? &made->GetObject() : nullptr, {}};
    };
    dunaDigParticle = make(dunaDigParticleTemplate);
    dunaMarker = make(dunaMarkerTemplate);
    // SpawnSpawns uses the number of the corner as index, so there must be at least four of these.
    for (SShown& worm : wormReveval)
        worm = make(wormRevevalTemplate);
}

void CEnemyStateBossDunaAttackUnderground::OnReturnToPool() {
    CEnemyStateWithTimer::OnReturnToPool();
    if (particlesHolder)
        Destroy(particlesHolder.Get());
    // Cleared so that the next TryCreateParticles builds the effects again.
    particlesHolder = nullptr;
}

void CEnemyStateBossDunaAttackUnderground::ShowParticle(SShown& shown, Vec3 position, float duration, float delay) {
    // An earlier display must be stopped first, or its end would hide the effect in the middle of
    // the new one.
    owner->StopRoutine(shown.display);
    shown.display = owner->StartRoutine(DoShowParticle(shown.effect, position, duration, delay));
}

Routine CEnemyStateBossDunaAttackUnderground::DoShowParticle(Ref<SceneObject> effect, Vec3 position, float duration,
                                                             float delay) {
    if (delay > 0)
        co_await Seconds(delay);
    if (!effect)
        co_return;
    effect->SetActive(false); // restarts the effect
    effect->GetTransform().SetPosition(position);
    effect->GetTransform().SetForward({0, 1, 0});
    effect->SetActive(true);
    co_await Seconds(duration);
    // Checked again, because the effect may have been destroyed during the wait.
    if (effect)
        effect->SetActive(false);
}

// --- Sequence --------------------------------------------------------------------------------------------------------

void CEnemyStateBossDunaAttackUnderground::OnStateStart() {
    TryCreateParticles();
    CEnemyStateWithTimer::OnStateStart();
    PlayAnim("Rage");
    PlaySound(AiSounds::heavyAttack);
    currentBitesCount = 0;
    bitePointParticlePlayed = false;
    state = EDunaState::Raging;
}

void CEnemyStateBossDunaAttackUnderground::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    float now = Time::SinceLevelLoad();
    switch (state) {
    case EDunaState::Raging:
        if (stateTime >= RAGE_DURATION)
            DigDown();
        return;
    case EDunaState::DiggingDown:
        // stateTime isn't reset between these phases, so the duration of the rage has to be added.
        if (stateTime >= RAGE_DURATION + DIG_DOWN_DURATION) {
            GenerateBiteTime(now);
            state = EDunaState::FromUndergroundAttacking;
        }
        return;
    case EDunaState::FromUndergroundAttacking:
        return UpdateUnderground(now);
    case EDunaState::DiggingUp:
        if (now >= endTime)
            GoToState(EEnemyStateId::Idle);
        return;
    case EDunaState::None:
        return;
    }
}

bool CEnemyStateBossDunaAttackUnderground::IsAway() const {
    return state == EDunaState::DiggingDown || state == EDunaState::FromUndergroundAttacking;
}

// If the state is interrupted while the boss is underground, it emerges at its initial position.
void CEnemyStateBossDunaAttackUnderground::OnStateEnd() {
    // Must be read before the state is cleared, since IsAway depends on it.
    bool wasAway = IsAway();
    state = EDunaState::None;
    CEnemyStateWithTimer::OnStateEnd();
    biteDamageTime.reset();
    biteDamageEndTime.reset();
    if (dunaMarker.effect)
        dunaMarker.effect->SetActive(false);
    // Stops a marker that is still waiting or shown. The dig and worm effects are left to run out.
    owner->StopRoutine(dunaMarker.display);
    owner->SetImmortal(false, underground);
    owner->SetActiveDebuffEffects(true);
    // A dead boss stays where it is, without getting its colliders or collision damage back.
    if (owner->IsDead())
        return;
    owner->SetActivePhysicsColliders(true);
    // Also needed at the normal end, because DigUp leaves the collision damage switched off.
    SetActiveCollisionDamage(true);
    // After DigUp the boss is already home, so only an interrupted attack needs the teleport.
    if (!wasAway)
        return;
    TriggerAction(
        CAgentActionTeleport::Get(owner.Get(), owner->BlackBoard.initialPosition, owner->BlackBoard.initialRotation));
    PlayAnim("DigUp", 0);
}

void CEnemyStateBossDunaAttackUnderground::SetActiveCollisionDamage(bool isActive) {
    owner->GetEnemyCollider()->SetInRoom(isActive);
}

// --- Digging down ----------------------------------------------------------------------------------------------------

void CEnemyStateBossDunaAttackUnderground::DigDown() {
    state = EDunaState::DiggingDown;
    PlayAnim("DigDown");
    SpawnSpawns();
    owner->SetImmortal(true, underground);
    owner->SetActiveDebuffEffects(false); // or they would stay on the ground
    owner->SetActivePhysicsColliders(false);
    SetActiveCollisionDamage(false);
    // Without an animation controller the direction is zero, and the effect appears right at the
    // initial position.
    Vec3 ahead = owner->AnimController() ? owner->AnimController()->ForwardDir() : Vec3{};
    ShowParticle(dunaDigParticle, owner->BlackBoard.initialPosition + ahead * 3.5f, effectDuration, 0.5f);
    PlaySound(AiSounds::volley);
}

void CEnemyStateBossDunaAttackUnderground::SpawnSpawns() {
    // The boss counts too: with two others the count is 3 and worms still come, with three others
    // it is 4 and none do.
    if (EnemyCount() > maxEnemies)
        return;
    std::array<Vec3, 4> corners = BossFloor::Corners(4);
    for (size_t i = 0; i < corners.size(); i++) {
        BossSummons::Spawn(EAiId::ZombieWorm, corners[i], {}, wormDelay);
        // The effect starts at once and the worm 0.5 seconds later, so the effect announces the
        // corner.
        ShowParticle(wormReveval[i], corners[i], effectDuration);
    }
}

// --- Bites ----------------------------------------------------------------------------------------------------------

void CEnemyStateBossDunaAttackUnderground::UpdateUnderground(float now) {
    // Runs before the decisions below, so that the damage of the last bite is still switched on
    // and off while the next one is awaited.
    UpdateBiteDamage(now);
    float marked = nextBiteTime - timeOfDisplayBiteParticleBeforeBiteAnim;
    bool isAlone = EnemyCount() <= 1;
    // After four bites, the boss digs up at the moment when the next marker would be due. If it is
    // alone, it needn't wait for that and leaves as soon as the last bite is over.
    if (isAlone || currentBitesCount >= maxBites) {
        if (now >= marked || (isAlone && now > lastBiteTime + BITE_DURATION))
            DigUp(now);
    } else if (now >= nextBiteTime) {
        DoBite(now);
    } else if (!bitePointParticlePlayed && now >= marked) {
        PlayBiteParticle(now);
    }
}

void CEnemyStateBossDunaAttackUnderground::UpdateBiteDamage(float now) {
    // The start time is cleared when the damage begins, and only later updates look at the end
    // time. Even after a long frame the damage is thus on until at least the next update. A bite
    // at 10 seconds hurts from 10.405 to 11.105.
    if (biteDamageTime && now >= *biteDamageTime) {
        biteDamageTime.reset();
        SetActiveCollisionDamage(true);
    } else if (!biteDamageTime && biteDamageEndTime && now >= *biteDamageEndTime) {
        biteDamageEndTime.reset();
        SetActiveCollisionDamage(false);
    }
}

void CEnemyStateBossDunaAttackUnderground::GenerateBiteTime(float now) {
    // Saved before it is overwritten. After a bite this is the time that bite was due; DigUp's
    // condition for a lone boss counts from it.
    lastBiteTime = nextBiteTime;
    // The larger value keeps the marker from coming during the current bite: the next bite minus
    // the marker's lead is never earlier than now + BITE_DURATION.
    nextBiteTime = now + BITE_DURATION + std::max(timeOfDisplayBiteParticleBeforeBiteAnim, biteDelay.Value());
}

// The bite will hit where the hero stands now, but the boss doesn't emerge in a wall.
void CEnemyStateBossDunaAttackUnderground::PlayBiteParticle(float now) {
    constexpr float halfWidth = 2;
    bitePointParticlePlayed = true;
    bitePosition = BossFloor::Inside(Player().Position(), halfWidth);
    // Shown for exactly the time left, so the marker goes out when the bite is due.
    ShowParticle(dunaMarker, bitePosition, nextBiteTime - now);
}

void CEnemyStateBossDunaAttackUnderground::DoBite(float now) {
    // Uses the position stored with the marker and not the hero's current one, so the bite can be
    // dodged.
    TriggerAction(CAgentActionTeleport::Get(owner.Get(), bitePosition, {}));
    PlayAnim("Attack2");
    PlaySound(AiSounds::volley);
    GenerateBiteTime(now);
    biteDamageTime = now + biteDamageDelay;
    biteDamageEndTime = now + biteDamageDelay + biteDamageDuration;
    // Lets the next bite show its own marker.
    bitePointParticlePlayed = false;
    currentBitesCount++;
}

// --- Digging up ------------------------------------------------------------------------------------------------------

void CEnemyStateBossDunaAttackUnderground::DigUp(float now) {
    // From here IsAway is false, so OnStateEnd won't teleport the boss a second time. It stays
    // immortal until then.
    state = EDunaState::DiggingUp;
    endTime = now + DIG_UP_DURATION;
    // UpdateBiteDamage no longer runs in this phase, so a pending or active bite has to be ended
    // here.
    biteDamageTime.reset();
    biteDamageEndTime.reset();
    SetActiveCollisionDamage(false);
    Vec3 home = owner->BlackBoard.initialPosition;
    ShowParticle(dunaDigParticle, home, effectDuration);
    TriggerAction(CAgentActionTeleport::Get(owner.Get(), home, owner->BlackBoard.initialRotation));
    PlayAnim("DigUp", 0);
    PlaySound(AiSounds::volley);
}
