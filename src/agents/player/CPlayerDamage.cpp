// Damage that the hero takes and deals.
#include "agents/CHitzone.h"
#include "agents/actions/CAgentActionPlaySound.h"
#include "agents/explosions/CExplosion.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerCollider.h"
#include "agents/player/CPlayerMotor.h"
#include "agents/player/CPlayerShieldAbility.h"
#include "agents/player/HeroRules.h"
#include "agents/player/HeroSounds.h"
#include "agents/projectiles/CProjectileKinetic.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/grid/IIHaveCollider.h"
#include "battle/traps/CTrapBase.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigAiBoss.h"
#include "engine/CUtils.h"
#include "hud/CUiHighlightEffectController.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "run/CPlayerInfo.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/CSoundEngine.h"
#include "services/ERemoteConfigKeys.h"

// Seconds after an instant kill during which no other can be rolled.
constexpr float instaKillPause = 5;

// --- Incoming damage ------------------------------------------------------------------------------------------------

bool CPlayer::TryTakeDamageFromEnemy(const CAgent* attacker) {
    // Damage without an attacker has no id to count against, so it is let through without a time
    // limit.
    if (!attacker)
        return true;
    float now = Time::SinceLevelLoad(), next = now + MIN_TIME_BETWEEN_PROJECTILE_HITS_TO_APPLY_DAMAGE_IN_SECS;
    // Each entry holds the time from which that attacker may hurt the hero again. Projectiles,
    // explosions, melee hits and touches share it, so a melee hit right after a bullet from the
    // same enemy is ignored, while another enemy's hit still counts.
    for (auto& [id, time] : projectileHitTime) {
        if (id != attacker->Id())
            continue;
        if (time > now)
            return false;
        // Only an accepted hit moves the time on. Ignored hits don't prolong the pause.
        time = next;
        return true;
    }
    projectileHitTime.emplace_back(attacker->Id(), next);
    return true;
}

// Overlapping fires burn only as much as one.
bool CPlayer::TryBurn() {
    const float now = Time::SinceLevelLoad();
    if (now < nextBurnTime)
        return false;
    // One time serves for all fires, so a second fire touched within the interval does nothing.
    nextBurnTime = now + collisionDetector->MinTimebetweenCollisionEvents();
    return true;
}

bool CPlayer::TryDodge() {
    // With a chance of 0 he never dodges, since even a roll of 0 fails this test. With 0.2, a roll
    // of 0.19 dodges and 0.2 doesn't.
    if (DodgeChance() <= Random::Value())
        return false;
    ShowHighlight(EHighlightEffectId::Dodge);
    return true;
}

// Damages the attacker. The hero still takes the hit.
void CPlayer::TryRevenge(CAgent* attacker) {
    auto* enemy = dynamic_cast<CAgentEnemy*>(attacker);
    // The cast also turns down a null attacker, so callers may pass an owner without checking it.
    if (!enemy || IsImmortal() || !Game().HavePerk(EPerkId::Revenge))
        return;
    // Twice the run's base damage, rounded down: 10.7 gives 21.
    enemy->DoExternalDamage(Floor(2 * Run().BaseDamage()));
    CSoundEngine::PlaySound(HeroSounds::revenge, &GetObject());
}

void CPlayer::OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) {
    // The order matters. The time limit comes first and is used up even if the shot is then
    // reflected or dodged. Dodging is rolled last, so a reflected shot shows no dodge highlight.
    if (!TryTakeDamageFromEnemy(projectile.Owner()) || shieldAbility->TryReflectProjectile(projectile.Direction()) ||
        TryDodge())
        return;
    TryRevenge(projectile.Owner());
    CAgent::OnHitZoneHit(projectile, hitZone, position);
}

void CPlayer::OnHitZoneExplosionHit(CExplosion& explosion) {
    if (!TryTakeDamageFromEnemy(explosion.Owner()))
        return;
    // The push comes before the dodge, so a dodged explosion still throws him back. Explosions
    // whose owner isn't a CAgentAi don't push.
    if (dynamic_cast<CAgentAi*>(explosion.Owner()))
        motor->AddForce(Normalized(Position() - explosion.Position()) * explosion.Force());
    if (TryDodge())
        return;
    TryRevenge(explosion.Owner());
    CAgent::OnHitZoneExplosionHit(explosion);
}

void CPlayer::OnMeleeHit(CAgent* causer, EEnemyWeapon weapon) {
    // Same order as for projectiles, but a melee hit can't be reflected.
    if (!TryTakeDamageFromEnemy(causer) || TryDodge())
        return;
    TryRevenge(causer);
    CAgent::OnMeleeHit(causer, weapon);
}

// Damage from touching an enemy or a trap, at long intervals.
void CPlayer::OnCollisionDamageTick(IIHaveCollider& causer) {
    if (TryDodge())
        return;
    // Common to enemies and traps. With a resistance of 0.25 and the other two factors at 1, a
    // collision damage of 40 takes 30 health.
    float factor = (1 - Run().GetSpecialBonuss(EItemSpecialBonus::CollisionResistance, 0)) *
                   CCloudServices::Value(ERemoteConfigKeys::EnemyAttack).FloatValue *
                   CurrentBattle::IncommingDamageMod();
    Object* touched = causer.CollisionOwner();
    if (auto* enemy = dynamic_cast<CAgentEnemy*>(touched)) {
        // Enemies without an AI id do no touch damage. The others share the time limit with their
        // shots and blows, so a touch just after a bullet costs nothing.
        if (enemy->AiId() == EAiId::None || !TryTakeDamageFromEnemy(enemy))
            return;
        TryRevenge(enemy);
        AddHealth(-factor * enemy->Config->collisionDamage);
    } else if (auto* trap = dynamic_cast<CTrapBase*>(touched)) {
        // Traps have no attacker id and so no time limit here. The Hunter bonus reduces their
        // damage further: 0.2 leaves 80 percent.
        AddHealth(-factor * (1 - Run().AbilityBonus(EAbilityId::Hunter)) * trap->Damage());
    }
}

// Pushes and burns from touching an enemy, a trap or a fire, at short intervals.
void CPlayer::OnCollisionTick(IIHaveCollider& causer) {
    Object* touched = causer.CollisionOwner();
    auto* fire = dynamic_cast<CExplosion*>(touched);
    // For a fire the interval is checked before the dodge, so a dodged burn also uses it up.
    // Everything else goes straight to the dodge roll.
    if ((fire && !TryBurn()) || TryDodge())
        return;
    // A trap pushes along the full direction from its collider, a boss only horizontally. The
    // damage of a fire with an owner is worked out by that owner; one without an owner uses its
    // own damage and the incoming damage factor. Ordinary enemies do nothing here, as their touch
    // damage belongs to OnCollisionDamageTick.
    if (auto* trap = dynamic_cast<CTrapBase*>(touched))
        motor->AddForce(Normalized(Position() - causer.ColliderPosition()) * trap->Force());
    else if (fire)
        AddHealth(fire->Owner() ? -fire->Owner()->GetShootersExplosionDamage(*fire, *this).damage
                                : -fire->Damage() * CurrentBattle::IncommingDamageMod());
    else if (auto* enemy = dynamic_cast<CAgentEnemy*>(touched))
        if (auto* boss = dynamic_cast<CConfigAiBoss*>(enemy->Config.Get()))
            motor->AddForce(Normalized(CUtils::HorizontalVec3(Position() - enemy->Position())) *
                            boss->collisionForceToPlayer);
}

void CPlayer::DoExternalDamage(int damage) {
    // No attacker is known here, so neither the time limit nor revenge applies, only the dodge.
    if (!TryDodge())
        AddHealth(-CurrentBattle::IncommingDamageMod() * static_cast<float>(damage));
}

// --- Outgoing damage ------------------------------------------------------------------------------------------------

static bool IsBoss(const CAgent* victim) {
    // A null victim fails the cast and counts as no boss, which gives it a factor of 1.
    auto* enemy = dynamic_cast<const CAgentEnemy*>(victim);
    return enemy && enemy->Config->isBoss;
}
static float BossFactor(const CAgent* victim) {
    return IsBoss(victim) ? Run().GetSpecialBonuss(EItemSpecialBonus::DamageToBoss, 1) : 1;
}

bool CPlayer::IsInstaKill(const CAgent* hitAgent) {
    int copies = GetActiveAbilitiesCount(EAbilityId::OneShootOneKill);
    // The random check stands last, so it is drawn only for hits that could kill. Three copies
    // give a chance of 0.03. After a kill at 20 seconds the next is possible only once 25 have
    // passed.
    return copies > 0 && dynamic_cast<const CAgentEnemy*>(hitAgent) && !IsBoss(hitAgent) && !hitAgent->IsImmortal() &&
           Time::SinceLevelLoad() > lastOneShootOneKillTime + instaKillPause &&
           oneShootOneKillRandom.Check(0.01f * static_cast<float>(copies));
}

bool CPlayer::TryInstaKill(const CAgent* victim) {
    if (!IsInstaKill(victim))
        return false;
    // Success starts the pause and plays the sound, so this must be called just once for a hit.
    lastOneShootOneKillTime = Time::SinceLevelLoad();
    CSoundEngine::PlaySound(HeroSounds::instantKill, &GetObject());
    return true;
}

// `extraChance` is added to the hero's critical chance; none: the hit can't be critical.
CAgent::SProjectileHitInfo CPlayer::RollDamage(std::optional<float> extraChance, float factor, float base) {
    CPlayerInfo& run = Run();
    HeroRules::SHeroHit hit{.base = base,
                            .rage = GetDamageRageBonus(),
                            .factor = factor,
                            .criticalBonus = run.GetSpecialBonuss(EItemSpecialBonus::CriticalDamage, 0)};
    // The three chances add up: a bonus of 0.1, an extra 0.5 and a run chance of 0.15 make 0.75.
    // Without an extra chance critRandom isn't drawn at all.
    if (extraChance)
        hit.isCritical = critRandom.Check(run.GetSpecialBonuss(EItemSpecialBonus::CriticalChance, 0) + *extraChance +
                                          run.CriticalChance);
    return {HeroRules::Damage(hit), hit.isCritical, false};
}

CAgent::SProjectileHitInfo CPlayer::GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) {
    // Shrapnel brings its damage with it. Boss bonus, critical chance and instant kill don't apply
    // to it.
    if (dynamic_cast<CProjectileShrapnel*>(&projectile))
        return {projectile.Damage()};
    // Null if the zone's owner isn't an agent. Such a target can't be killed instantly and gets no
    // boss bonus.
    auto* victim = dynamic_cast<CAgent*>(hitZone.HitZoneOwner());
    bool isInstantKill = TryInstaKill(victim);
    auto* bullet = dynamic_cast<CProjectileBase*>(&projectile);
    bool isLastShot = bullet && bullet->IsLastShoot();
    // The last shot adds 0.5 to the critical chance. A boss factor of 1.5 and a projectile factor
    // of 0.8 give 1.2. The damage is rolled for an instant kill too.
    SProjectileHitInfo info =
        RollDamage(isLastShot ? 0.5f : 0, BossFactor(victim) * projectile.DamageMod(), Run().Damage);
    if (isLastShot)
        AgentActionHandler.AddAndFinish(CAgentActionPlaySound::Get(this, HeroSounds::lastShot));
    info.isInstantKill = isInstantKill;
    return info;
}

// Explosions never trigger the instant kill.
CAgent::SProjectileHitInfo CPlayer::GetShootersExplosionDamage(CExplosion& explosion, CAgent& hitAgent) {
    // An explosion without damage of its own takes the hero's.
    float base = explosion.Damage() > 0 ? explosion.Damage() : Run().Damage;
    // Left empty, this rules out a critical hit. A 0 means his usual chance with nothing added.
    std::optional<float> extraChance;
    if (explosion.CritDamage())
        extraChance = 0;
    // An explosion that deals no damage still goes through the roll, with a base of 0.
    return RollDamage(extraChance, BossFactor(&hitAgent), explosion.DealDamage() ? base : 0);
}
