/*
 * Runs a fighter as a state machine built from its config. Init copies the configured states,
 * DoSpawn prepares the pooled object and ActivateAi enters the first state. LoadBalancedUpdate
 * runs the current state; state changes and death that arise meanwhile wait until FinishUpdate.
 * Actions come in through OnActionHandler, which moves, strikes, fires or freezes and then tells
 * the state. OnDie leads through the corpse timer back to the pool, where OnReturnToPool clears
 * what the next spawn must not inherit. OnBuild checks the authored data.
 */
#include "ai/CAgentAi.h"
#include "agents/actions/CAgentActionChaseAi.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionFireLaserAi.h"
#include "agents/actions/CAgentActionFireMeleeAi.h"
#include "agents/actions/CAgentActionFireMeleeAiInAngle.h"
#include "agents/actions/CAgentActionFreeze.h"
#include "agents/actions/CAgentActionMoveAi.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "agents/effects/CDebuffsController.h"
#include "agents/effects/CShaderEffectBehavir.h"
#include "agents/effects/Effects.h"
#include "agents/explosions/CAbilityBoltEffect.h"
#include "agents/explosions/CExplosion.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAlies.h"
#include "ai/CAgentEnemy.h"
#include "ai/CAiStateBase.h"
#include "ai/CEnemyCollider.h"
#include "ai/CEnemyManager.h"
#include "ai/Shots.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EExplosionId.h"
#include "data/records/CConfigAi.h"
#include "engine/CUtils.h"
#include "platform/animation/Animator.h"
#include "platform/content/BuildContext.h"
#include "platform/navigation/NavAgent.h"
#include "platform/physics/CharacterController.h"
#include "platform/physics/Collider.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"
#include "pools/CPoolIdEnemies.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentAi, CAgent)
    FIELDS(debugAgent, meleeShootPoint, rangedShootPoints, physicsCollider, replacementModels)
END

constexpr uint32_t hitSound = 2803848717;
constexpr float corpseDuration = 2.5f; // seconds until a corpse disappears

// --- Lifecycle -------------------------------------------------------------------------------------------------------

void CAgentAi::OnPoolInit() { Init(); }

void CAgentAi::Init() {
    navAgent = Get<NavAgent>();
    charController = Get<CharacterController>();
    enemyCollider = Get<CEnemyCollider>();
    Motor = Get<CEnemyMotorBase>();
    Motor->Init(this);
    CAgent::Init();
    for (CAiShootPoint& shootPoint : rangedShootPoints)
        shootPoint.Init();
    // The pool id doubles as the EAiId, so the template decides which config it gets. CreateStates
    // depends on this and must come later.
    Config = CResources::GetEnemyConfig(static_cast<EAiId>(Get<CPoolIdEnemies>()->GetId()));
    CreateStates();
    ShaderEffectBehavir = Get<CShaderEffectBehavir>();
    if (ShaderEffectBehavir)
        ShaderEffectBehavir->Init(this);
    enemyCollider->Init(this);
    CSoundEngine::SetSwitch(AiSounds::enemySwitch, CSoundEngine::GetEnemySwitchId(AiId()), &GetObject());
}

void CAgentAi::CreateStates() {
    for (auto& [slot, authored] : Config->states) {
        // States keep progress of their own, so this agent works on copies and leaves the authored
        // ones unchanged. OnDestroy destroys the copies.
        auto* state = dynamic_cast<CAiStateBase*>(Copy(authored.get()));
        if (!state)
            continue;
        // Set before Init, so a state already knows its slot there.
        state->SetStateId(slot);
        states.Add(slot, state);
        state->Init(this);
    }
    // Unlike the states, weapons are not copied; the table refers to the config's own records.
    for (const Ref<CConfigEnemyWeapon>& weapon : Config->weapons)
        if (weapon)
            weaponsDb.Add(weapon->id, weapon);
}

void CAgentAi::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgent::DoSpawn(newPosition, rotation, initialHealth);
    // OnDie switched them off when this pooled body died the last time.
    SetActivePhysicsColliders(true);
    FreezeValue = 0;
    // Clears what the states noted during the last life, then records the new starting point.
    BlackBoard = {};
    BlackBoard.initialPosition = newPosition;
    BlackBoard.initialRotation = rotation;
    if (CAgent* hero = CurrentBattle::Hero())
        hero->AgentActionHandler.OnAgentAction.Add(Bind<&CAgentAi::OnPlayerAction>(this));
    if (!Config->isBoss && !Config->isAlies && Config->activateHealthbarAfterSpawn)
        ShowHealthBar(true);
}

// A delay of zero or less enters the first state without starting a routine.
void CAgentAi::ActivateAi(float delay) {
    if (delay > 0)
        StartRoutine(DoActivate(delay));
    else
        EnterInitialState();
}

Routine CAgentAi::DoActivate(float delay) {
    co_await Seconds(delay);
    // Something else may have set a state during the wait; entering the initial one now would
    // interrupt it.
    if (!currentState)
        EnterInitialState();
}

void CAgentAi::EnterInitialState() { SetState(Config->initialState); }

void CAgentAi::OnReturnToPool() {
    if (CAgent* hero = CurrentBattle::Hero())
        hero->AgentActionHandler.OnAgentAction.Remove(Bind<&CAgentAi::OnPlayerAction>(this));
    // The states hear of the return while the current one is still set; ResetState drops it
    // afterwards.
    for (auto& [slot, state] : states)
        state->OnReturnToPool();
    ResetState();
    Motor->ResetMovementBlockers(); // a movement action that was still running has blocked it
    // Ends a freeze that still runs, so that the next spawn doesn't start slowed down.
    if (freezeAction)
        freezeAction->SetSuccess();
    freezeAction = nullptr;
    if (dieAction)
        dieAction->SetSuccess();
    isOutOfPool = false;
    // Without notifying listeners: the next spawn starts with full health, not with a hit.
    StoreHealth(0);
    // Resets all states, not just the current one, because the same copies serve the next spawn.
    for (auto& [slot, state] : states)
        state->Reset();
    enemyCollider->SetInRoom(false); // Reset() of a diver's state may have put it back into the grid
}

void CAgentAi::OnDestroy() {
    CAgent::OnDestroy();
    ReturnFreezeParticle();
    for (auto& [slot, state] : states)
        Destroy(state);
    states.Clear();
    currentState = nullptr;
}

// --- States ----------------------------------------------------------------------------------------------------------

void CAgentAi::SetState(EEnemyStateId state) {
    // During an update the change is queued, so a state is never replaced while its own
    // OnStateUpdate is still running.
    AfterUpdate([this, state] { Enter(state); });
}

// The weaker form of SetState: only the last request of an update counts, and FinishUpdate drops
// it if anything else was queued.
void CAgentAi::RequestState(EEnemyStateId state) {
    if (isUpdating)
        requestedState = state;
    else
        Enter(state);
}

void CAgentAi::Enter(EEnemyStateId state) {
    // None is let through even when the agent accepts no states, so it can still be brought to
    // rest.
    if (state != EEnemyStateId::None && !AcceptsStates())
        return;
    if (currentState)
        currentState->OnStateEnd();
    CAiStateBase** found = states.Find(state);
    // None or a slot without a state leaves the agent without one, and LoadBalancedUpdate does
    // nothing until the next change.
    currentState = found ? *found : nullptr;
    if (!currentState)
        return;
    // Gives each new state the same starting point, even if the one before had switched touching
    // off.
    enemyCollider->SetTouching(true);
    currentState->OnStateStart();
}

// Resets the state instead of ending it, so OnStateEnd isn't called on death or on return to the
// pool.
void CAgentAi::ResetState() {
    if (currentState)
        currentState->Reset();
    currentState = nullptr;
}

void CAgentAi::LoadBalancedUpdate() {
    if (!currentState)
        return;
    isUpdating = true;
    try {
        currentState->OnStateUpdate(Time::GameFrame());
    } catch (...) {
        // Without this, isUpdating would stay true after an exception and later changes would
        // queue up without being carried out.
        FinishUpdate();
        throw;
    }
    FinishUpdate();
}

void CAgentAi::AfterUpdate(std::function<void()> effect) {
    if (isUpdating)
        effects.push_back(std::move(effect));
    else
        effect();
}

void CAgentAi::FinishUpdate() {
    // Cleared before the effects run, so that a SetState inside one of them takes effect at once.
    isUpdating = false;
    auto wished = std::exchange(requestedState, {});
    // Both are emptied first, so anything added while the effects run isn't lost or run twice.
    auto happened = std::exchange(effects, {});
    // If a state asks for its successor and the same update also kills the enemy, the queue holds
    // the death and the request is dropped.
    if (wished && happened.empty())
        Enter(*wished);
    for (auto& effect : happened)
        effect();
}

void CAgentAi::OnPlayerAction(CAgentAction& action) {
    // Actions are reported at their start and at their end; only the start matters here.
    if (!action.IsActive() || !Config->resetOnPlayerDeath)
        return;
    if (action.ActionType() == EAgentActionType::Revive)
        EnterInitialState();
    if (action.ActionType() == EAgentActionType::Die)
        AfterUpdate([this] { GoIdle(); });
}

// Plays the idle animation, or a boss would keep the pose of its interrupted attack until the hero is revived. This
// comes before the end of the state, which may play another animation.
void CAgentAi::GoIdle() {
    if (Config->isBoss && currentState)
        AgentActionHandler.AddAndFinish(CAgentActionPlayAnim::Get(this, "Idle", 0.2f, 0));
    SetState(EEnemyStateId::None);
}

// --- Actions --------------------------------------------------------------------------------------------------------

void CAgentAi::OnActionHandler(CAgentAction& action) {
    CAgent::OnActionHandler(action);
    bool isStarting = action.IsActive();
    isStarting ? HandleStart(action) : HandleEnd(action);
    // Read after the handlers on purpose: a death handled at once has already cleared the state,
    // which then isn't notified.
    if (currentState)
        isStarting ? currentState->OnActionStart(action) : currentState->OnActionStop(action);
}

void CAgentAi::HandleStart(CAgentAction& action) {
    auto walkTo = [this](Vec3 target) {
        // The target is set first, or the motor could briefly walk to the previous one.
        Motor->SetTargetPos(target);
        Motor->SetCanMove(movementBlocekr, true);
    };
    switch (action.ActionType()) {
    case EAgentActionType::Die:
        // The damage is copied into the effect, which may run after the action has ended.
        return AfterUpdate([this, damage = action.As<CAgentActionDie>()->VictimDamage] { OnDie(damage); });
    case EAgentActionType::Teleport:
        return OnTeleport(*action.As<CAgentActionTeleport>());
    case EAgentActionType::MoveAi:
        return walkTo(action.As<CAgentActionMoveAi>()->TargetPos);
    case EAgentActionType::ChaseAi:
        return walkTo(action.As<CAgentActionChaseAi>()->TargetPos);
    case EAgentActionType::FireMeleeAi:
        return FireMelee(*action.As<CAgentActionFireMeleeAi>());
    case EAgentActionType::FireMeleeAiInAngle:
        return FireMeleeInAngle(*action.As<CAgentActionFireMeleeAiInAngle>());
    case EAgentActionType::FireLaserAi:
        return FireLaser(*action.As<CAgentActionFireLaserAi>());
    case EAgentActionType::Freeze:
        return StartFreeze(*action.As<CAgentActionFreeze>());
    case EAgentActionType::JumpAi:
        // Shots don't collide with a jumping enemy; the end of the jump turns this on again.
        return SetActiveProjectileCollisions(false);
    default:
        return;
    }
}

void CAgentAi::HandleEnd(CAgentAction& action) {
    switch (action.ActionType()) {
    case EAgentActionType::MoveAi:
    case EAgentActionType::ChaseAi:
        // Death blocks movement under a separate blocker, so walking actions don't lift that one.
        return Motor->SetCanMove(movementBlocekr, false);
    case EAgentActionType::ChargeAi:
        return Motor->StopCharge();
    case EAgentActionType::JumpAi:
        Motor->StopJump();
        return SetActiveProjectileCollisions(true);
    case EAgentActionType::Freeze:
        // FreezeValue isn't reset here; OnUpdate lets it fade, so the enemy regains its speed
        // gradually.
        freezeAction = nullptr;
        return ReturnFreezeParticle();
    case EAgentActionType::FireLaserAi: {
        auto& fire = *action.As<CAgentActionFireLaserAi>();
        // There is no laser if FireLaser found no weapon or projectile.
        if (fire.Laser)
            fire.Laser->Get<CPoolIdBase>()->ReturnToPool();
        fire.SetLaser(nullptr);
        return;
    }
    default:
        return;
    }
}

void CAgentAi::OnTeleport(CAgentActionTeleport& action) { Motor->Teleport(action.Positiion, action.Rotation); }

void CAgentAi::FireMelee(CAgentActionFireMeleeAi& action) {
    CSoundEngine::PlaySound(action.SoundId, &GetObject());
    CAgent* hero = CurrentBattle::Hero();
    // The hit area is a circle on the floor; height plays no part, and a distance equal to the
    // radius misses.
    if (hero && CUtils::HorizontalDistance(hero->Position(), action.HitPos) < action.Radius)
        hero->OnMeleeHit(this, action.WeaponId);
}

void CAgentAi::FireMeleeInAngle(CAgentActionFireMeleeAiInAngle& action) {
    CSoundEngine::PlaySound(action.SoundId, &GetObject());
    CAgent* hero = CurrentBattle::Hero();
    if (!hero)
        return;
    Vec3 offset = CUtils::HorizontalVec3(hero->Position() - action.HitPos);
    // The angle is measured from the middle of the blow, so 45 covers 45 degrees to each side.
    if (Angle(Normalized(offset), action.HitDirection) < action.Angle && Length(offset) < action.Distance)
        hero->OnMeleeHit(this, action.WeaponId);
}

void CAgentAi::FireLaser(CAgentActionFireLaserAi& action) {
    auto* weapon = GetWeapon<CConfigEnemyWeapon>(action.WeaponId);
    auto* laser = weapon ? CPoolHolder::Take<CProjectileLaser>(weapon->projectile) : nullptr;
    if (!laser)
        return Log::Error(Format("{0} has no laser projectile for {1}", Name(), action.WeaponId), this);
    // The action keeps the laser so that HandleEnd can return it to the pool when the action ends.
    action.SetLaser(laser);
    laser->Init(this, action.Origin, action.Direction, weapon->damage,
                weapon->staticGeometryCollisionMask | weapon->damageGeometryCollisionMask);
    if (action.PlayMuzzle)
        GetRangedShootPoint(action.ShootPointId).PlayParticle();
}

// --- Freezing --------------------------------------------------------------------------------------------------------

void CAgentAi::SetFreeze(float duration, bool force) {
    // Bosses resist freezing unless it is forced.
    if (Config->isBoss && !force)
        return;
    float now = Time::SinceLevelLoad();
    // A freeze never shortens a running one. If that ends at 12 and it is now 11, a freeze of 0.5
    // is ignored, but one of 1.6 replaces it.
    if (freezeAction && freezeAction->StartTime + freezeAction->Duration >= now + duration)
        return;
    AgentActionHandler.Add(CAgentActionFreeze::Get(this, now, duration));
}

void CAgentAi::StartFreeze(CAgentActionFreeze& action) {
    freezeAction = &action;
    FreezeValue = 1;
    // Without a debuff controller or a particle parent the effect hangs on the agent itself.
    Transform* parent = debuffsController ? debuffsController->ParticleParent() : nullptr;
    freeze = Effects::Attach(EParticleId::FreezeEffect, parent ? parent : &GetTransform());
}

void CAgentAi::ReturnFreezeParticle() {
    // Without pools there is nowhere to return the effect to, so just the reference is dropped.
    if (freeze && CPoolHolder::Current())
        freeze->Get<CPoolIdBase>()->ReturnToPool(true);
    freeze = nullptr;
}

void CAgentAi::OnUpdate() {
    if (freezeAction && Time::SinceLevelLoad() > freezeAction->StartTime + freezeAction->Duration)
        freezeAction->SetSuccess();
    // Falls from 1 to 0 in a third of a second after the freeze has ended.
    if (!freezeAction)
        FreezeValue = std::max(FreezeValue - 3 * Time::Delta(), 0.0f);
}

// A full freeze leaves 20% of the speed, a FreezeValue of 0.5 leaves 60%. GetMovespeedMod uses the
// same factor, so timing and walking slow down together.
float CAgentAi::DeltaTime() const { return Time::Delta() * (1 - 0.8f * FreezeValue); }
float CAgentAi::GetMovespeedMod() { return CAgent::GetMovespeedMod() * (1 - 0.8f * FreezeValue); }

// --- Incoming damage -------------------------------------------------------------------------------------------------

void CAgentAi::SetHealth(float newHealth, bool canInvokeDead, bool instaKill) {
    // Only a loss counts: from 50 to 30 the damage is 20, while healing skips the block.
    if (float damage = Health() - newHealth; damage > 0) {
        AgentActionHandler.AddAndFinish(CAgentActionPain::Get(this, damage, false));
        // Instant kills don't go into the run's damage and hit totals.
        if (CPlayerInfo* run = CurrentBattle::RunIfAny(); run && !instaKill) {
            run->IncreaseDamageDone(damage);
            run->IncreaseEnemyHits();
        }
    }
    // Comes last, so the pain action precedes a death that this change may cause.
    CAgent::SetHealth(newHealth, canInvokeDead, instaKill);
}

void CAgentAi::Lean(Vec3 impact) {
    if (ShaderEffectBehavir)
        ShaderEffectBehavir->Lean(impact);
}

void CAgentAi::OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) {
    Lean(projectile.Direction());
    CAgent::OnHitZoneHit(projectile, hitZone, position);
    CSoundEngine::PlaySound(hitSound, &GetObject());
}

// Only explosions of the hero and his companions damage enemies.
void CAgentAi::OnHitZoneExplosionHit(CExplosion& explosion) {
    CAgent* shooter = explosion.Owner();
    if (!shooter || (shooter != CurrentBattle::Hero() && !dynamic_cast<CAgentAlies*>(shooter)))
        return;
    // Points away from the centre of the explosion, so the body leans with the blast.
    Lean(Position() - explosion.Position());
    ApplyExplosionDebuff(explosion);
    CAgent::OnHitZoneExplosionHit(explosion);
    CSoundEngine::PlaySound(hitSound, &GetObject());
}

// An explosion that one of the hero's abilities causes at this enemy.
static void ExplodeAt(EExplosionId id, Vec3 position, float damage, float radius) {
    if (auto* explosion = CPoolHolder::Take<CExplosion>(id))
        explosion->Explode(position, {0, 1, 0}, CurrentBattle::Hero(), damage, radius, 1, 0, 0, 0,
                           CObjectLayerMask::Enemies());
}

static float HeroDamage() {
    CPlayerInfo* run = CurrentBattle::RunIfAny();
    // Outside a run the hero's damage counts as zero, and so do the explosions based on it.
    return run ? run->Damage : 0;
}

void CAgentAi::ApplyExplosionDebuff(const CExplosion& explosion) {
    switch (explosion.ExplosionDebuff()) {
    case EExplosionDebuff::Freeze:
        // Not forced, so bosses are unaffected.
        return SetFreeze(1.6f, false);
    case EExplosionDebuff::Blaze:
        return AddDebuff(EDebuffType::Blaze);
    case EExplosionDebuff::Bolt:
        return CAbilityBoltEffect::FireFrom(*this, CenterPoint());
    case EExplosionDebuff::GrenadeOnlyBomerang:
        // Radius 3 and 40% of the hero's damage: 50 gives 20.
        return ExplodeAt(EExplosionId::GrenadeBoomerang, GetTransform().Position(), HeroDamage() * 0.4f, 3);
    case EExplosionDebuff::None:
        return;
    }
}

CAgent::SProjectileHitInfo CAgentAi::GetShootersProjectileDamage(IProjectile& projectile, CHitzone&) {
    return {.damage = projectile.Damage() * projectile.DamageMod()};
}
CAgent::SProjectileHitInfo CAgentAi::GetShootersExplosionDamage(CExplosion& explosion, CAgent&) {
    // Unlike a projectile's damage, this isn't multiplied by a modifier.
    return {.damage = explosion.Damage()};
}

void CAgentAi::OnDebuffStart(EDebuffType type) {
    CAgent::OnDebuffStart(type);
    if (ShaderEffectBehavir)
        ShaderEffectBehavir->OnDebuffStart(type);
}
void CAgentAi::OnDebuffEnd(EDebuffType type) {
    CAgent::OnDebuffEnd(type);
    if (ShaderEffectBehavir)
        ShaderEffectBehavir->OnDebuffEnd(type);
}

// --- Death ----------------------------------------------------------------------------------------------------------

void CAgentAi::OnDie(float) {
    ReturnFreezeParticle();
    // The state is dropped before the enemy leaves the manager, so no behaviour runs on in the
    // corpse.
    ResetState();
    ShowHealthBar(false);
    if (CEnemyManager* manager = CurrentBattle::Enemies())
        manager->RemoveAi(this);
    if (CPlayerInfo* run = CurrentBattle::RunIfAny()) {
        run->IncreaseKills();
        if (Config->isBoss)
            run->IncreaseBossKills();
    }
    SetActivePhysicsColliders(false);
    // Stays blocked until OnReturnToPool resets the motor's blockers.
    Motor->SetCanMove(deathMovementBlocker, false);
    enemyCollider->OnOwnerDie();
    // The damage grows with the number of abilities: two of them at a hero damage of 30 give 60.
    // The dead enemy's own colliders are already off.
    if (int blasts = CurrentBattle::AbilityCount(EAbilityId::Explosion); blasts > 0)
        ExplodeAt(EExplosionId::Grenade, Position(), HeroDamage() * static_cast<float>(blasts), 4);
    // The body stays for its death animation and goes back to the pool afterwards.
    StartRoutine(DoDestroyBody());
}

Routine CAgentAi::DoDestroyBody() {
    co_await Seconds(corpseDuration);
    ReturnBody();
}

void CAgentAi::ReturnBody() {
    if (auto* pool = Get<CPoolIdBase>())
        pool->ReturnToPool();
}

void CAgentAi::ShowHealthBar(bool state) { CurrentBattle::ShowHealthBar(*this, state); }

// --- Components ------------------------------------------------------------------------------------------------------

CAiShootPoint& CAgentAi::GetRangedShootPoint(int index) {
    Require(!rangedShootPoints.empty(), "This fighter has no shoot point");
    // A wrong index is clamped instead of failing: with two points, 5 gives the last and -1 the
    // first.
    return rangedShootPoints[static_cast<size_t>(std::clamp(index, 0, static_cast<int>(rangedShootPoints.size()) - 1))];
}
Vec3 CAgentAi::GetRangedShootPointPosition(int index) {
    const Ref<Transform>& point = GetRangedShootPoint(index).point;
    // An entry without a transform shoots from the centre of the body.
    return point ? point->Position() : CenterPoint();
}
Transform& CAgentAi::MeleeShootPoint() const { return meleeShootPoint ? *meleeShootPoint : GetTransform(); }

CConfigEnemyWeapon* CAgentAi::FindWeapon(EEnemyWeapon weapon) const {
    const Ref<CConfigEnemyWeapon>* found = weaponsDb.Find(weapon);
    return found ? found->Get() : nullptr;
}
std::string CAgentAi::GetCurrentWeaponDamage() const {
    std::string all;
    for (auto& [id, weapon] : weaponsDb)
        if (weapon)
            all += Format(" {0}: {1} |", id, weapon->damage);
    return all;
}

void CAgentAi::SetActiveRenderes(bool state) {
    if (ShaderEffectBehavir)
        ShaderEffectBehavir->SetActiveRenderers(state);
}
void CAgentAi::SetActiveDebuffEffects(bool state) { debuffsController->ParticleParent()->GetObject().SetActive(state); }
void CAgentAi::SetActiveReplacementGraphics(int graphicsId, bool state) {
    // An id outside the list is ignored, so a state may name a model that this template lacks.
    if (graphicsId < 0 || static_cast<size_t>(graphicsId) >= replacementModels.size())
        return;
    SceneObject* model = replacementModels[static_cast<size_t>(graphicsId)].Get();
    if (!model)
        return;
    // An invisible body also disables the renderers of its children.
    for (Renderer* renderer : model->AllInChildren<Renderer>(true))
        renderer->SetEnabled(true);
    model->SetActive(state);
}
void CAgentAi::SetActiveProjectileCollisions(bool state) { enemyCollider->SetActiveCollision(state); }
void CAgentAi::SetActivePhysicsColliders(bool state) {
    // A fighter may lack any of these three, so each is tested on its own.
    if (navAgent)
        navAgent->SetEnabled(state);
    if (physicsCollider)
        physicsCollider->SetEnabled(state);
    if (charController)
        charController->SetEnabled(state);
}

EAiId CAgentAi::AiId() const { return Config->id; }
std::string CAgentAi::HealthBarLabel() const { return Config->healtharLabelLangKey; }
float CAgentAi::DodgeChance() const { return Config->dodgeChance; }
IIHaveSphereCollider* CAgentAi::CollisionOwner() const { return enemyCollider.Get(); }
bool CAgentAi::CanBeSlowedDownBySand() const { return !Config->isFlyingUnit; }

// --- Content check ---------------------------------------------------------------------------------------------------

void CAgentAi::OnBuild(BuildContext& context) {
    auto* pool = Get<CPoolIdEnemies>();
    if (pool && pool->GetId() == 0)
        return; // a base template for others
    // Everything below compares the template with its config, so without one the check ends here.
    const CConfigAi* config = pool ? CResources::GetEnemyConfig(static_cast<EAiId>(pool->GetId())) : nullptr;
    if (!config)
        return context.Error("This fighter needs a CPoolIdEnemies with a known id", this);
    if (!Get<CEnemyMotorBase>() || !Get<CEnemyCollider>())
        context.Error(Format("{0} needs a motor and a CEnemyCollider", config->id), this);
    auto has = [&](EEnemyStateId slot) {
        // A slot can be present and still hold no state; both cases count as missing.
        auto* state = config->states.Find(slot);
        return state && *state;
    };
    if (!has(config->initialState))
        context.Error(Format("{0} starts with {1}, but has no such state", config->id, config->initialState), this);

    // Collects the successors of all states first, because a state may lead to one that comes
    // later in the list.
    std::vector<EEnemyStateId> next;
    for (auto& [slot, record] : config->states) {
        if (auto* state = dynamic_cast<const CAiStateBase*>(record.get())) {
            state->AddNextStates(next);
            CheckNeeds(*state, *config, context);
            state->OnBuild(*this, *config, context);
        } else if (record) {
            context.Error(Format("{0} of {1} isn't a state", slot, config->id), this);
        }
    }
    for (EEnemyStateId slot : next)
        if (slot != EEnemyStateId::None && !has(slot))
            context.Error(Format("{0} changes to {1}, but has no such state", config->id, slot), this);
    for (const CConfigEnemyWeapon* weapon : config->Carried())
        if (std::string why = Shots::ConfigError(*weapon); !why.empty())
            context.Error(Format("{0} carries {1}: {2}", config->id, weapon->id, why), this);
}

// What a state looks up in the template when it starts.
void CAgentAi::CheckNeeds(const CAiStateBase& state, const CConfigAi& config, BuildContext& context) const {
    const std::string name = Format("{0} of {1}", state.GetType().Name(), config.id);
    std::vector<EEnemyWeapon> used;
    state.AddWeapons(used);
    // Allies always count as shooting. Others do if this state uses a carried weapon that has a
    // projectile, so melee states need no shoot points.
    bool shoots = config.isAlies || std::ranges::any_of(config.Carried(), [&](const CConfigEnemyWeapon* weapon) {
                      return weapon->projectile != EProjectileId::None && Contains(used, weapon->id);
                  });
    if (shoots && ShootPointCount() < state.ShootPoints())
        context.Error(Format("{0} needs {1} shoot points, but the template has {2}", name, state.ShootPoints(),
                             ShootPointCount()),
                      this);
    const std::string_view animation = state.AuthoredAnimation();
    auto plays = [&](const Animator* part) { return part->Graph() && part->Graph()->Plays(animation); };
    // One animator that knows the animation is enough, and a state without an authored animation
    // passes.
    if (!animation.empty() && std::ranges::none_of(AllInChildren<Animator>(true), plays))
        context.Error(Format("{0} plays '{1}', which the template's animator lacks", name, animation), this);
}
