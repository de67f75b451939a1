/*
 * Runs the hero's life in battle: setup, health, death and revival, abilities, and his reactions
 * to rooms and enemies. Init finds his components, subscribes to events and starts the abilities
 * of the run. Each frame, OnUpdate ends a revival that is due, turns the input into a move or idle
 * action and keeps him inside the room. Pain, revival, death and the extra shots travel as
 * actions: when one begins or ends, OnActionHandler reacts and keeps idleAction, moveAction and
 * revive up to date. Health, damage and learned abilities stay in Run(), so methods read them anew
 * instead of keeping copies.
 */
#include "agents/player/CPlayer.h"
#include "agents/actions/CAgentActionCameraShake.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionFireCloseAirSupport.h"
#include "agents/actions/CAgentActionFireGrenadeMadnessAbility.h"
#include "agents/actions/CAgentActionFireLoneWolf.h"
#include "agents/actions/CAgentActionFireSamuraiStorm.h"
#include "agents/actions/CAgentActionFireThreeRocketsAbility.h"
#include "agents/actions/CAgentActionHeal.h"
#include "agents/actions/CAgentActionIdle.h"
#include "agents/actions/CAgentActionMove.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/actions/CAgentActionPlayerHealthUpdate.h"
#include "agents/actions/CAgentActionReload.h"
#include "agents/actions/CAgentActionRevive.h"
#include "agents/animation/CAnimatorControllerPlayer.h"
#include "agents/player/CBoomerangManager.h"
#include "agents/player/CDarkNunHealingAbility.h"
#include "agents/player/CElectricDischargeAbilityController.h"
#include "agents/player/CExorcismController.h"
#include "agents/player/CNavmeshShade.h"
#include "agents/player/CPlayerBlades.h"
#include "agents/player/CPlayerCollider.h"
#include "agents/player/CPlayerImmortalityGrpahics.h"
#include "agents/player/CPlayerInvicibleStarAbility.h"
#include "agents/player/CPlayerMotor.h"
#include "agents/player/CPlayerReference.h"
#include "agents/player/CPlayerShieldAbility.h"
#include "agents/player/CPlayerSuperItemController.h"
#include "agents/player/CPlayerWeaponController.h"
#include "agents/player/HeroRules.h"
#include "agents/player/HeroSounds.h"
#include "agents/summons/BoomerangKinds.h"
#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CParticleSystem.h"
#include "battle/input/CInput.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "data/CConfigAbilities.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemSuper.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiXpGainGraphics.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/render/Particles.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"
#include "ui/widgets/CCameraShakerBase.h"

// The fields marked NEEDED are used without a null check. The others may be left empty in the
// template, so code that uses them must test them first, as ShowForAWhile and PlayEffect do.
DESCRIBE(CPlayer, CAgent)
    FIELDS(healParticle, godsLoveParticle, extraLiveParticle, secondChance, freezeWaveParticle, timeMachineParticle,
           boxerParticle, shieldAbility, invicibleStarAbility, bladesAbility, boomerangManager)
    ATTRIBUTES(NEEDED(healParticle, godsLoveParticle, shieldAbility, invicibleStarAbility, boomerangManager))
END

constexpr float immortalityAfterRevive = 3, immortalityEnding = 1;

// --- Lifecycle ------------------------------------------------------------------------------------------------------

void CPlayer::Init() {
    CAgent::Init();
    if (Game().CameraController)
        Game().CameraController->SetTarget(&GetTransform());
    // Has to run before the Init calls below, which use the components it finds.
    FindCompanions();
    if (auto* body = dynamic_cast<CAnimatorControllerPlayer*>(animController.Get()))
        body->CreatePlayerModel(Run().ChampionId(), Run().CurrentWeapon(), Run().EquipVisuals());
    motor->Init(*this);
    collisionDetector->Init(this);
    weaponController->Init(*this);
    shieldAbility->Init();
    invicibleStarAbility->Init(*this);
    boomerangManager->Init(*this);
    Game().PlayerReference().OnPlayerInitialSpawn(*this);
    Subscribe();
    // Comes last, since StartAbility calls the star, shield and boomerang components, which must
    // be initialised by then. It calls StartAbility and not AddAbility, so that a resumed run
    // neither stores its abilities a second time nor repeats the healing of HealthMax.
    for (EAbilityId ability : Run().Abilities()) // abilities of a resumed run
        StartAbility(ability);
}

// The order decides who gets the hero's events first. Components that his template lacks are skipped.
void CPlayer::FindCompanions() {
    motor = Get<CPlayerMotor>();
    collisionDetector = Get<CPlayerCollider>();
    weaponController = Get<CPlayerWeaponController>();
    immortalityGraphics = InChildren<CPlayerImmortalityGrpahics>(true);
    if (immortalityGraphics)
        immortalityGraphics->Init();
    // Collected once, so that PlayHealParticle needs no search through the children.
    for (Particles* particles : healParticle->AllInChildren<Particles>(true))
        healParticles.push_back(particles);
    if (auto* prayers = Get<CDarkNunHealingAbility>())
        prayers->Init();
    for (CParticleSystem* effect : {freezeWaveParticle.Get(), timeMachineParticle.Get(), boxerParticle.Get()})
        if (effect)
            effect->Init();
    if (auto* discharge = Get<CElectricDischargeAbilityController>())
        discharge->Init(*this);
    exorcismController = Get<CExorcismController>();
    if (exorcismController)
        exorcismController->Init(*this);
    if (auto* superItem = Get<CPlayerSuperItemController>())
        superItem->Init(*this);
}

// The enemy manager and the HUD parts may be absent, so each is tested before its event is used.
// Level() and Run() are taken for granted here.
void CPlayer::Subscribe() {
    if (Game().EnemyManager)
        Game().EnemyManager->OnEnemyRemoved += Bind<&CPlayer::OnEnemyRemoved>(this);
    Level().OnRoomCompletedEvent += Bind<&CPlayer::OnRoomCompleted>(this);
    Level().OnRoomChanged += Bind<&CPlayer::OnRoomChanged>(this);
    Run().OnMaxHpChanged.Add(Bind<&CPlayer::OnMaxHealthChanged>(this));
    if (CUiHighlightEffectController* effects = Game().HighlightEffectsController())
        effects->OnHighlightFired.Add(Bind<&CPlayer::OnHighlightFired>(this));
    if (CUiHealthBarController* bars = Game().Healthbars(); bars && bars->XpGainGraphics())
        bars->XpGainGraphics()->OnNewLevelAnimCompleteEvent.Add(Bind<&CPlayer::OnNewLevelAnimComplete>(this));
}

void CPlayer::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgent::DoSpawn(newPosition, rotation, initialHealth);
    // This can run at every spawn: the shade takes the new owner each time but adds its NavAgent
    // only once.
    if (auto* shade = InChildren<CNavmeshShade>(true))
        shade->Init(*this);
    if (CUiHealthBarController* bars = Game().Healthbars())
        bars->SetActive(*this);
}

void CPlayer::OnDestroy() { AgentActionHandler.Clear(); }

void CPlayer::OnUpdate() {
    // A revival that is due ends first, so that its immortality routine is started before input is
    // handled in the same frame.
    UpdateRevive();
    UpdateInput();
    KeepInRoom();
}

void CPlayer::UpdateInput() {
    // A missing axis counts as a released thumb, so the hero then idles. The comparison with zero
    // is exact: the smallest deflection already makes him move.
    CVirtualAxis* thumb = CInput::GetAxis(EInputAxis::Move);
    if (thumb && thumb->Value() != Vec2{}) {
        // The opposite action is closed before the new one is added. The pointers are set and
        // cleared in OnActionHandler, so a held thumb does not add a new action each frame.
        if (idleAction)
            idleAction->SetSuccess();
        if (!moveAction)
            AgentActionHandler.Add(CAgentActionMove::Get(this));
    } else {
        if (moveAction)
            moveAction->SetSuccess();
        if (!idleAction)
            AgentActionHandler.Add(CAgentActionIdle::Get(this));
    }
}

void CPlayer::KeepInRoom() {
    CRoomControllerBase* room = Level().CurrentRoom.Get();
    // There is no room yet while the battle is being set up, and without a grid there are no
    // bounds to check.
    if (!room || !room->Grid())
        return;
    Vec3 position = GetTransform().Position();
    Vec3 low = room->Grid()->LeftBottomPosition(), high = room->Grid()->RightTopPosition();
    // The bounds are wider than the grid: 1 unit to the left, right and bottom, 5 at the top. With
    // a grid from (0, 0) to (10, 20), x may run from -1 to 11 and z from -1 to 25. Below a height
    // of -1 he counts as fallen out.
    if (position.x >= low.x - 1 && position.x <= high.x + 1 && position.z >= low.z - 1 && position.z <= high.z + 5 &&
        position.y >= -1)
        return;
    room->TeleportPlayerToEntrance();
    Log::Error("Player was out of room", this);
}

// --- Health ---------------------------------------------------------------------------------------------------------

float CPlayer::Health() const { return Run().Health(); }
float CPlayer::MaxHp() const { return Run().MaxHealth(); }
void CPlayer::StoreHealth(float newHealth) { Run().SetHealth(newHealth); }

// Gate for changes of the hero's health. With canInvokeDead false the value is still stored
// through the base class, but no pain, damage record or health update follows.
void CPlayer::SetHealth(float newHealth, bool canInvokeDead, bool instaKill) {
    float before = Health();
    // While he is reviving or the room is completed he can't lose health, but he can still gain
    // it.
    bool isSafe = IsReviving() || (Level().CurrentRoom && Level().CurrentRoom->IsCompleted());
    // TrySecondChance must stay last in this condition: it uses up the perk and plays its effects,
    // which must not happen when an earlier test already rejects the change. The debug switch
    // blocks healing as well as damage.
    if (IsDead() || CConfigDebug::Switches().likeABoss || (newHealth < before && isSafe) || TrySecondChance(newHealth))
        return;
    CAgent::SetHealth(newHealth, canInvokeDead, instaKill);
    if (!canInvokeDead)
        return;
    if (newHealth < before && !IsImmortal()) {
        // Both values are rounded up before subtracting, so the damage shown is a whole number.
        // From 50.2 to 47.9 gives 51 - 48 = 3; from 50.2 to 50.1 gives 0, and the pain action is
        // still added.
        float damage = static_cast<float>(Ceil(before) - Ceil(newHealth));
        AgentActionHandler.AddAndFinish(CAgentActionPain::Get(this, damage, true));
        Run().SetTakeDamage();
    }
    AgentActionHandler.AddAndFinish(CAgentActionPlayerHealthUpdate::Get(this));
}

// Once per run, a deadly hit is ignored.
bool CPlayer::TrySecondChance(float newHealth) {
    // An immortal hero does not spend his chance. When the result is true, SetHealth returns
    // before storing anything, so he keeps the health he had before the hit.
    if (newHealth > 0 || IsImmortal() || !Run().SecondChanceActive() || !Game().HavePerk(EPerkId::SecondChance))
        return false;
    // Marks the chance as used in the run, before the effects are shown.
    Run().LastChancePerkUsed();
    ShowHighlight(EHighlightEffectId::SecondChance);
    StartRoutine(ShowForAWhile(secondChance));
    CSoundEngine::PlaySound(HeroSounds::secondChance, &GetObject());
    return true;
}

void CPlayer::Heal(int amount) {
    if (IsDead())
        return;
    // HeroRules computes both results from the health before healing and the number of copies of
    // the two abilities. The second result raises the maximum and is skipped when it is zero.
    auto [healed, maxHealthBoost] =
        HeroRules::Heal(amount, Health(), MaxHp(), GetActiveAbilitiesCount(EAbilityId::TheDoctor),
                        GetActiveAbilitiesCount(EAbilityId::MaxHealthBooster));
    if (maxHealthBoost != 0)
        Run().AddMaxHealthBooster(maxHealthBoost);
    AddHealth(healed);
    // The number goes into a queue. The heal particles wait for it: they start in
    // OnHighlightFired, when the queue shows this entry.
    CUiHighlightEffectController* effects = Game().HighlightEffectsController();
    if (healed > 0 && effects)
        effects->AddToQueue(EHighlightEffectId::Heal, this, ToText(Ceil(healed)), EHighlightPosition::Right, 0);
    Run().IncreaseHealthsHealed(healed);
    AgentActionHandler.AddAndFinish(CAgentActionHeal::Get(this, healed));
    CSoundEngine::PlaySound(HeroSounds::heal, &GetObject());
}

// The share of health changes with the maximum even if the health itself stays the same, so
// listeners must be told here too. From 50 of 100 to 50 of 200, it falls from a half to a quarter.
void CPlayer::OnMaxHealthChanged(int, int) { OnHealthPercentageChange()(CurrentHealthPercentage()); }

void CPlayer::OnImmortalityChanged() {
    if (immortalityGraphics)
        immortalityGraphics->SetActive(IsImmortal());
}

void CPlayer::TryShowImmortalityDisablingGraphics() {
    // One locker means that only the caller's own immortality is left. With a second one he stays
    // immortal after the caller's ends, so a warning would be wrong.
    if (immortalityGraphics && ImmortalityLockers() == 1)
        immortalityGraphics->SetWillDeactivate();
}

// --- Death and revival ----------------------------------------------------------------------------------------------

void CPlayer::Revive(bool isExtraLive) {
    // The die action is closed before the health is filled, because SetHealth returns at once for
    // a dead hero.
    if (dieAction)
        dieAction->SetSuccess();
    SetHealth(MaxHp(), true, false);
    AgentActionHandler.Add(CAgentActionRevive::Get(this, isExtraLive));
}

// Called by OnActionHandler when a revive action begins. From here until that action ends
// IsReviving() is true, and SetHealth refuses any loss.
void CPlayer::OnReviveAction(CAgentActionRevive& action) {
    revive = &action;
    if (dieAction)
        dieAction->SetSuccess();
    CSoundEngine::PlaySound(action.IsExtraLive ? HeroSounds::extraLife : HeroSounds::revive, &GetObject());
    AgentActionHandler.AddAndFinish(CAgentActionReload::Get(this, Time::SinceLevelLoad(), true));
}

void CPlayer::UpdateRevive() {
    // The revival lasts until the EndTime of its action, compared with the time since the level
    // was loaded.
    if (!revive || revive->EndTime > Time::SinceLevelLoad())
        return;
    revive->SetSuccess();
    // A timer left from an earlier revival is stopped first, so that the new one gets its full
    // time and reviveImmortailityTimer refers to the one that runs.
    StopRoutine(reviveImmortailityTimer);
    reviveImmortailityTimer = StartRoutine(DoReviveImmortality());
}

// He stays immortal for 3 + 1 = 4 seconds after the revival has ended, and the last second is
// announced by the graphics. The lock is a local variable, so it lives as long as the routine and
// is released with it.
Routine CPlayer::DoReviveImmortality() {
    CBlockers::Hold reviveImmortalityLock;
    SetImmortal(true, reviveImmortalityLock);
    co_await Seconds(immortalityAfterRevive);
    TryShowImmortalityDisablingGraphics();
    co_await Seconds(immortalityEnding);
}

// --- Abilities ------------------------------------------------------------------------------------------------------

void CPlayer::AddAbility(EAbilityId ability) {
    // Stored before anything else, so that the counts read by Heal already include the new
    // ability.
    Run().AddAbility(ability);
    // The healing is a share of the base health, not of the current maximum, rounded down: a base
    // of 500 and a share of 0.25 give 125.
    if (ability == EAbilityId::HealthMax)
        Heal(Floor(Run().BaseHealth() * CConfigAbilities::Share(ability)));
    StartAbility(ability);
}

// Handles only abilities that need a push to begin. For others nothing happens here; they take
// effect where their count is read, such as Wampire in OnEnemyRemoved.
void CPlayer::StartAbility(EAbilityId ability) {
    if (ability == EAbilityId::InvincibilityStar)
        invicibleStarAbility->Activate();
    else if (ability == EAbilityId::ShieldGuard)
        shieldAbility->AddShield();
    else if (const SBoomerangKind* kind = BoomerangKinds::Find(&SBoomerangKind::ability, ability))
        boomerangManager->AddBoomerang(kind->type);
}

bool CPlayer::IsExorcismDemonAbilityActive(EDemonType demon) const {
    // The template may lack the controller, and a running buff counts only while the run has the
    // ability.
    return exorcismController && HaveAbility(EAbilityId::Exorcism) && exorcismController->IsDemonAbilityActive(demon);
}

int CPlayer::GetActiveAbilitiesCount(EAbilityId ability) const { return Run().GetActiveAbilitiesCount(ability); }

// The three rage bonuses depend on the current share of health, so they change with each hit or
// healing and should not be cached.
float CPlayer::GetDodgeRageBonus() const {
    return HeroRules::DodgeRage(CurrentHealthPercentage(), GetActiveAbilitiesCount(EAbilityId::DodgeRage));
}
float CPlayer::GetDamageRageBonus() const {
    return HeroRules::DamageRage(CurrentHealthPercentage(), GetActiveAbilitiesCount(EAbilityId::DamageRage));
}
float CPlayer::GetAttackSpeedRageBonus() const {
    return HeroRules::AttackSpeedRage(CurrentHealthPercentage(), GetActiveAbilitiesCount(EAbilityId::AttackSpeedRage));
}
// The cap applies to the sum: 0.5 from rage and 0.4 from the run give 0.8, not 0.9.
float CPlayer::DodgeChance() const { return std::min(GetDodgeRageBonus() + Run().DodgeChance, 0.8f); }
float CPlayer::Damage() const { return Run().Damage; }

// --- Movement -------------------------------------------------------------------------------------------------------

Vec3 CPlayer::Velocity() const { return motor ? motor->Velocity() : Vec3{}; }
Vec3 CPlayer::PredictionVelocity() const { return motor ? motor->PredictionVelocity() : Vec3{}; }
IIHaveSphereCollider* CPlayer::CollisionOwner() const { return collisionDetector.Get(); }

float CPlayer::GetMovespeedMod() {
    CRoomControllerBase* room = Level().CurrentRoom.Get();
    // In a completed room the modifiers of the base class are ignored, slowing and speeding alike.
    return room && room->IsCompleted() ? 1 : CAgent::GetMovespeedMod();
}

// --- Events of the run ----------------------------------------------------------------------------------------------

// Health restored by a skill of the account.
static int SkillHealing(ESkillId skill) {
    // Rounded down: level 3 with a bonus of 1.5 gives 4. At level 0 the result is 0, and the
    // callers then skip the healing.
    return Floor(static_cast<float>(Game().GetSkillLevel(skill)) * CConfigGameValues::skills()[skill].bonusValue);
}

void CPlayer::OnEnemyRemoved(CEnemyManager*, CAgentAi*) {
    // One removed enemy in five heals him, by a tenth of the base health for each copy, rounded up
    // and at least 1. With one copy and a base of 605 that is 60.5, so 61. More copies raise the
    // amount, not the chance.
    bool isLucky = Random::Value() <= 0.2f;
    int copies = GetActiveAbilitiesCount(EAbilityId::Wampire);
    if (isLucky && copies > 0)
        Heal(std::max(Ceil(Run().BaseHealth() * 0.1f * static_cast<float>(copies)), 1));
}

void CPlayer::OnNewLevelAnimComplete(int) {
    if (int healing = SkillHealing(ESkillId::LevelUpHealth))
        Heal(healing);
}

void CPlayer::OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted) {
    // The times per attacker are needed only within a fight; clearing them keeps the list from
    // growing from room to room.
    projectileHitTime.clear();
    boomerangManager->ReleaseBoomerangs();
    // A room that was already completed on entry gives no XP, healing or charge, so rewards can't
    // be earned from it.
    if (wasInitiallyCompleted)
        return;
    if (int xp = Level().GetXpForCleanedRoom(); xp > 0)
        StartRoutine(DoAddXp(xp));
    int healing = SkillHealing(ESkillId::Regeneration);
    if (healing > 0 && room->RoomType() != ERoomType::Start)
        Heal(healing);
    AddSuperItemCooldownOnRoomComplete();
}

void CPlayer::AddSuperItemCooldownOnRoomComplete() {
    if (Run().SuperItem().id == EItemId::None)
        return;
    auto* config = CResources::GetItemConfig<CConfigItemSuper>(Run().SuperItem().id);
    auto* event = Level().ChaptersCfg()[Run().ArenaEvent()];
    // The count of rooms is a divisor below, so an event without rooms adds no charge.
    if (!config || !event || event->roomsCount <= 0)
        return;
    float faster = 1 + Run().AbilityBonus(EAbilityId::FasterSuperItemCharging);
    // Each room adds an equal part of the charge. With 20 rooms, a rechargeSpeed of 2 and an
    // ability bonus of 0.5 it is 1 / 20 * 2 * 1.5 = 0.15.
    Run().SetSuperItemCooldown(Run().SuperItemCooldown() +
                               1 / static_cast<float>(event->roomsCount) * config->rechargeSpeed * faster);
}

Routine CPlayer::DoAddXp(int xp) {
    // Held for the life of the routine, so that he can't go to the next room while the XP is still
    // flying.
    CBlockers::Hold addXpGoNextRoomBlock;
    Level().AddMoveNextRoomBlocker(addXpGoNextRoomBlock);
    pendingXp += xp;
    co_await Seconds(1.5f);
    // Pays out everything pending, not just the amount of this routine. If 30 and 20 overlap, the
    // first to finish gives 50 and the second finds 0.
    CollectXp();
}

void CPlayer::CollectXp() {
    // The exchange empties the sum before it is paid, so the XP counts once even if CollectXp is
    // called from outside before the routine ends.
    if (int xp = std::exchange(pendingXp, 0))
        Run().AddXp(xp);
}

void CPlayer::OnRoomChanged(CRoomControllerBase*) {
    AgentActionHandler.AddAndFinish(CAgentActionReload::Get(this, Time::SinceLevelLoad(), true));
    boomerangManager->FireBoomerangs();
    motor->OnRoomChanged();
}

void CPlayer::OnActionHandler(CAgentAction& action) {
    // The base class handles the action first; the branches below add what is special to the hero.
    CAgent::OnActionHandler(action);
    bool begins = action.IsActive();
    // The raw pointers are valid only while their action is active. They must be cleared when it
    // ends, or UpdateInput and UpdateRevive would go on using an action that is over.
    if (auto* idle = action.As<CAgentActionIdle>())
        idleAction = begins ? idle : nullptr;
    else if (auto* move = action.As<CAgentActionMove>())
        moveAction = begins ? move : nullptr;
    else if (auto* rising = action.As<CAgentActionRevive>())
        begins ? OnReviveAction(*rising) : void(revive = nullptr);
    else if (auto* pain = action.As<CAgentActionPain>(); pain && begins)
        ShowPain(pain->Damage);
    else if (action.As<CAgentActionDie>() && begins) {
        collisionDetector->OnOwnerDie();
        Level().TryEndMission(false, false);
        CSoundEngine::PlaySound(HeroSounds::death, &GetObject());
    } else if (auto* shake = action.As<CAgentActionCameraShake>(); shake && begins)
        Shake(shake->Duration, shake->ShakeSpeed, shake->Magnitude);
    else if (auto* rockets = action.As<CAgentActionFireThreeRocketsAbility>(); rockets && begins)
        FireThreeAutoRockets(rockets->TargetAgent.Get());
    else if (auto* grenades = action.As<CAgentActionFireGrenadeMadnessAbility>(); grenades && begins)
        FireGrenadeMadness(grenades->TargetAgent.Get());
    else if (auto* wolf = action.As<CAgentActionFireLoneWolf>(); wolf && begins)
        FireLoneWolf(wolf->TargetAgent.Get());
    else if (auto* support = action.As<CAgentActionFireCloseAirSupport>(); support && begins)
        FireCloseAirSupport(support->TargetAgent.Get());
    else if (auto* storm = action.As<CAgentActionFireSamuraiStorm>(); storm && begins)
        FireSamuraiStorm(storm->TargetAgent.Get());
}

// --- Effects --------------------------------------------------------------------------------------------------------

void CPlayer::ShowPain(float damage) {
    if (CFloatingTextController* texts = Game().FloatingText())
        texts->AddText(EFloatingTextPart::PlayerHit, Floor(damage), GetTransform().Position());
    if (CCameraController* camera = Game().CameraController.Get()) {
        Vec2 force = camera->Shaker()->GetCurrentShakeForce();
        // The shake depends on the damage in relation to the maximum health, and on the force of a
        // shake that is still going on.
        auto [duration, speed, magnitude] = CConfigStaticBasicValues::GetIncommingdamageShake(damage, force, MaxHp());
        Shake(duration, speed, magnitude);
    }
    CSoundEngine::PlaySound(HeroSounds::hurt, &GetObject());
}

void CPlayer::Shake(float duration, float speed, float magnitude) {
    CCameraController* camera = Game().CameraController.Get();
    if (camera && camera->Shaker())
        camera->Shaker()->Shake(duration, speed, magnitude);
}

void CPlayer::ShowHighlight(EHighlightEffectId effect) {
    if (CUiHighlightEffectController* effects = Game().HighlightEffectsController())
        effects->AddImmediately(effect, this, "", EHighlightPosition::Middle, 0);
}

void CPlayer::OnHighlightFired(EHighlightEffectId effect) {
    if (effect == EHighlightEffectId::Heal)
        PlayHealParticle();
}

void CPlayer::PlayHealParticle() {
    for (const Ref<Particles>& particles : healParticles)
        particles->Play(false);
}

void CPlayer::PlayExtraLiveParticle() { StartRoutine(ShowForAWhile(extraLiveParticle)); }

void CPlayer::PlayGodsLoveParticle() {
    godsLoveParticle->GetObject().SetActive(true);
    godsLoveParticle->Play();
}

Routine CPlayer::ShowForAWhile(Ref<SceneObject> effect) {
    // The reference is passed by value, so the routine has its own copy during the wait. It is
    // tested again afterwards because the object may be destroyed within the 2 seconds.
    if (!effect)
        co_return;
    effect->SetActive(true);
    co_await Seconds(2);
    if (effect)
        effect->SetActive(false);
}
