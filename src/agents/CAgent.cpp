/*
 * Turns hits, explosions, contact, debuff ticks and bolts into lost health, and lost health into
 * death. For shots and owned explosions the shooter works out the damage. SetHealth then clamps
 * and stores the result, tells the health listeners and, at zero, adds a die action. That action
 * comes back through OnActionHandler, which marks the fighter as dead and clears its debuffs. Init
 * has to run once before the first DoSpawn, which can be repeated for a pooled fighter.
 */
#include "agents/CAgent.h"
#include "agents/CHitzone.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "agents/actions/CAgentActionPlaySound.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "agents/animation/CAnimatorControllerBase.h"
#include "agents/effects/CDebuffsController.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/IProjectile.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "battle/CParticleSystem.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigDebuff.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

// centerPosition is marked as needed because CenterPoint uses it without a check;
// healthbarPosition has a fallback.
DESCRIBE(CAgent, CExtendedBehaviour)
    FIELDS(centerPosition, healthbarPosition, particleSystems)
    ATTRIBUTES(NEEDED(centerPosition))
END

constexpr uint32_t criticalHitSound = 2514659204, tickSound = 973966924;

// --- Lifecycle ------------------------------------------------------------------------------------------------------

void CAgent::Init() {
    animController = InChildren<CAnimatorControllerBase>(true);
    debuffsController = Get<CDebuffsController>();
    // Subscribed before the controllers are initialised, so listeners they may add come after this
    // one.
    AgentActionHandler.OnAgentAction.Add(Bind<&CAgent::OnActionHandler>(this));
    if (animController)
        animController->Init(this);
    if (debuffsController)
        debuffsController->Init(this);
    // The zones are appended, so a second Init would list each of them twice.
    for (CHitzone* hitZone : AllInChildren<CHitzone>(true)) {
        hitZone->Init(this);
        hitZones.push_back(hitZone);
    }
    for (const Ref<CParticleSystem>& effect : particleSystems)
        if (effect)
            effect->Init();
    ListenToDebuffs();
}

// Subscribe again at each spawn: returning to the pool removes the debuff listeners.
void CAgent::ListenToDebuffs() {
    if (!debuffsController)
        return;
    auto started = Bind<&CAgent::OnDebuffStart>(this), ended = Bind<&CAgent::OnDebuffEnd>(this);
    // Removing first keeps a single subscription. Init has already added one when the first
    // DoSpawn arrives, and without this step each debuff would be reported twice.
    debuffsController->OnDebuffAdded.Remove(started);
    debuffsController->OnDebuffAdded.Add(started);
    debuffsController->OnDebuffExpired.Remove(ended);
    debuffsController->OnDebuffExpired.Add(ended);
}

void CAgent::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    ListenToDebuffs();
    Teleport(newPosition, rotation);
    // Must precede SetHealth, which clamps to MaxHp, by default this value. If it were still 0, a
    // spawn with 100 health would be stored as 0 and start a die action at once.
    InitialHealth = initialHealth;
    position = newPosition;
    // Does nothing while a die action still runs, so an earlier death has to be over before the
    // fighter spawns again.
    SetHealth(initialHealth, true, false);
}

void CAgent::Teleport(Vec3 newPosition, Quat rotation) {
    AgentActionHandler.AddAndFinish(CAgentActionTeleport::Get(this, newPosition, rotation));
}

void CAgent::OnLateUpdate() {
    // Sampled once per frame; Position() and the sand check in GetMovespeedMod work with these
    // values until the next late update.
    position = GetTransform().Position();
    currentTileCell = CurrentBattle::TileUnder(position);
}

void CAgent::OnActionHandler(CAgentAction& action) {
    // Reached both when the action starts and when it ends. The pointer is held only in between,
    // and resetting it is what makes IsDead false again.
    if (auto* die = action.As<CAgentActionDie>()) {
        dieAction = action.IsActive() ? die : nullptr;
        if (dieAction && debuffsController)
            debuffsController->Clear();
    }
    if (!action.IsActive())
        return;
    // Updates the stored position at once, so that Position() doesn't return the old place until
    // the next late update.
    if (auto* teleport = action.As<CAgentActionTeleport>())
        position = teleport->Positiion;
    else if (auto* sound = action.As<CAgentActionPlaySound>())
        CSoundEngine::PlaySound(sound->SoundId, &GetObject());
    else if (auto* particle = action.As<CAgentActionPlayParticle>())
        PlayParticleOnIndex(particle->Index, particle->State);
}

// --- Health ---------------------------------------------------------------------------------------------------------

float CAgent::CurrentHealthPercentage() const {
    // A maximum of 0, as before the first spawn, gives 0 instead of a division by zero.
    float most = MaxHp();
    return most > 0 ? Health() / most : 0;
}

void CAgent::SetHealth(float newHealth, bool canInvokeDead, bool) {
    float oldHealth = Health();
    // For an immortal fighter only a real increase gets through; an equal value is dropped too,
    // without an event.
    if ((IsImmortal() && newHealth <= oldHealth) || IsDead())
        return;
    // The inner max keeps the upper bound from falling below 0, since std::clamp requires ordered
    // bounds.
    StoreHealth(std::clamp(newHealth, 0.0f, std::max(MaxHp(), 0.0f)));
    if (!canInvokeDead)
        return;
    onHealthPercentageChange(CurrentHealthPercentage());
    // IsDead is asked again because a listener called just above may already have started the
    // death. The amount uses the unclamped value: 50 damage at 30 health gives -20, stores 0 and
    // reports 50.
    if (ShouldBeDead() && !IsDead())
        AgentActionHandler.Add(CAgentActionDie::Get(this, std::abs(newHealth - oldHealth)));
}

// --- Incoming damage ------------------------------------------------------------------------------------------------

// Shows the damage number even when the fighter is immortal and loses no health.
void CAgent::ApplyHit(float damage, bool isCritical) {
    // A negative amount would heal: subtracting -5 adds 5.
    if (damage <= 0)
        return;
    SetHealth(Health() - damage, true, false);
    ShowFloatingText(damage, isCritical);
}

void CAgent::OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3) {
    Ref<CAgent> shooter = projectile.Owner();
    // Without a shooter the projectile's own damage counts, rounded up: 12.3 becomes 13. It can't
    // be critical, and nobody is credited.
    if (!shooter)
        return ApplyHit(static_cast<float>(Ceil(projectile.Damage())), false);
    SProjectileHitInfo info = shooter->GetShootersProjectileDamage(projectile, hitZone);
    if (info.isInstantKill) {
        // Results in minus the current health: 80 becomes -80, stored as 0. An immortal fighter
        // ignores it, though the text below still appears.
        SetHealth(Health() - 2 * Health(), true, false);
        CurrentBattle::ShowText(EFloatingTextPart::OneShootOneKill,
                                CTranslation::Instance()->GetText("Ingame.OneShootOneKill"), CenterPoint());
    } else {
        // Rounded once, so that the health taken, the number shown and the shooter's count agree.
        // The count includes overkill: 50 damage at 30 health counts as 50.
        int damage = RoundHalfEven(info.damage);
        ApplyHit(static_cast<float>(damage), info.isCritical);
        // Checked again, since the hit may start a death whose listeners could remove the shooter.
        if (shooter)
            shooter->IncreaseDamageDealt(damage);
    }
    if (info.isCritical)
        CSoundEngine::PlaySound(criticalHitSound, &GetObject());
}

void CAgent::OnHitZoneExplosionHit(CExplosion& explosion) {
    // Stands as it is for an explosion without an owner: plain damage, no critical hit and nobody
    // credited.
    SProjectileHitInfo info{.damage = explosion.Damage()};
    if (CAgent* shooter = explosion.Owner()) {
        info = shooter->GetShootersExplosionDamage(explosion, *this);
        // Only the count is rounded up; of 12.3 damage, 13 are credited but 12.3 are taken from
        // health.
        shooter->IncreaseDamageDealt(Ceil(info.damage));
    }
    ApplyHit(info.damage, info.isCritical);
}

void CAgent::OnMeleeHit(CAgent* causer, EEnemyWeapon weapon) {
    // Contact hurts only if the causer is an enemy with a config for this weapon. SetHealth is
    // called directly, so no damage number appears.
    auto* enemy = dynamic_cast<CAgentEnemy*>(causer);
    const auto* config = enemy ? enemy->GetWeapon<CConfigEnemyWeapon>(weapon) : nullptr;
    if (config)
        SetHealth(Health() - config->damage * CurrentBattle::IncommingDamageMod(), true, false);
}

void CAgent::OnDoTTick(const CConfigDebuff& debuff) {
    if (IsDead() || IsImmortal())
        return;
    // Each tick costs at least 1: base damage 10 with a factor of 0.04 gives 0.4, which is raised
    // to 1.
    int damage = std::max(RoundHalfEven(CurrentBattle::BaseDamage() * debuff.damage), 1);
    SetHealth(Health() - static_cast<float>(damage), true, false);
    CurrentBattle::ShowText(debuff.floatingTextType, damage, CenterPoint());
    CSoundEngine::PlaySound(tickSound, &GetObject());
}

void CAgent::OnBoltHit(float share) {
    // Unlike OnDoTTick, this lets immortal fighters through: SetHealth takes nothing from them,
    // but sound, number and the hero's count still follow.
    if (IsDead())
        return;
    CSoundEngine::PlaySound(tickSound, &GetObject());
    int damage = std::max(RoundHalfEven(CurrentBattle::BaseDamage() * share), 1);
    SetHealth(Health() - static_cast<float>(damage), true, false);
    CurrentBattle::ShowText(EFloatingTextPart::Bolt, damage, CenterPoint());
    if (CAgent* hero = CurrentBattle::Hero())
        hero->IncreaseDamageDealt(damage);
}

void CAgent::AddDebuff(EDebuffType debuff) {
    // Health is checked as well because SetHealth with canInvokeDead false can leave it at 0
    // without a die action.
    if (!IsDead() && Health() > 0 && debuffsController)
        debuffsController->AddDdebuff(debuff);
}

// --- Other ----------------------------------------------------------------------------------------------------------

void CAgent::IncreaseDamageDealt(int damage) {
    damageCounter += damage;
    CurrentBattle::OnDamageDealt(damage);
}

void CAgent::ShowFloatingText(float damage, bool isCritical) {
    // Rounded up, so a hit of 0.3 shows 1 instead of 0.
    CurrentBattle::ShowText(isCritical ? EFloatingTextPart::Critical : EFloatingTextPart::Normal, Ceil(damage),
                            CenterPoint());
}

float CAgent::GetMovespeedMod() {
    return currentTileCell == EGridElementType::Sand && CanBeSlowedDownBySand() ? 0.35f : 1;
}

Vec3 CAgent::CenterPoint() const { return centerPosition->Position(); }
Vec3 CAgent::HealthbarPos() const {
    return healthbarPosition ? healthbarPosition->Position() : position + Vec3{0, 2, 0};
}

void CAgent::PlayParticleOnIndex(int index, bool state) {
    // An index outside the list is ignored, as is an empty slot below.
    if (index < 0 || static_cast<size_t>(index) >= particleSystems.size())
        return;
    if (CParticleSystem* effect = particleSystems[static_cast<size_t>(index)].Get())
        state ? effect->Play() : effect->Stop();
}
