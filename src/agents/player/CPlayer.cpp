#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerCollider.h"
#include "agents/player/CPlayerImmortalityGrpahics.h"
#include "agents/player/CPlayerMotor.h"
#include "agents/player/CPlayerWeaponController.h"
#include "platform/render/Particles.h"

DESCRIBE(CPlayer, CAgent)
    FIELDS(healParticle, godsLoveParticle, extraLiveParticle, secondChance)
END

void CPlayer::Init() { CAgent::Init(); }
void CPlayer::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgent::DoSpawn(newPosition, rotation, initialHealth);
}
void CPlayer::Revive(bool) {}
float CPlayer::Health() const { return CAgent::Health(); }
float CPlayer::MaxHp() const { return CAgent::MaxHp(); }
void CPlayer::SetHealth(float newHealth, bool canInvokeDead, bool instaKill) {
    CAgent::SetHealth(newHealth, canInvokeDead, instaKill);
}
void CPlayer::Heal(int amount) { AddHealth(static_cast<float>(amount)); }
void CPlayer::SetImmortal(bool state, const void* locker) { CAgent::SetImmortal(state, locker); }
void CPlayer::TryShowImmortalityDisablingGraphics() {}
void CPlayer::AddAbility(EAbilityId) {}
int CPlayer::GetActiveAbilitiesCount(EAbilityId) const { return 0; }
float CPlayer::GetDodgeRageBonus() const { return 0; }
float CPlayer::GetDamageRageBonus() const { return 1; }
float CPlayer::GetAttackSpeedRageBonus() const { return 1; }
float CPlayer::DodgeChance() const { return 0; }
float CPlayer::Damage() const { return 0; }
float CPlayer::GetMovespeedMod() { return CAgent::GetMovespeedMod(); }
void CPlayer::OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 place) {
    CAgent::OnHitZoneHit(projectile, hitZone, place);
}
void CPlayer::OnHitZoneExplosionHit(CExplosion& explosion) { CAgent::OnHitZoneExplosionHit(explosion); }
void CPlayer::OnMeleeHit(CAgent*, EEnemyWeapon) {}
void CPlayer::OnCollisionTick(IIHaveCollider&) {}
void CPlayer::OnCollisionDamageTick(IIHaveCollider&) {}
void CPlayer::DoExternalDamage(int damage) { AddHealth(static_cast<float>(-damage)); }
bool CPlayer::TryTakeDamageFromEnemy(const CAgent*) { return true; }
CAgent::SProjectileHitInfo CPlayer::GetShootersProjectileDamage(IProjectile&, CHitzone&) { return {}; }
CAgent::SProjectileHitInfo CPlayer::GetShootersExplosionDamage(CExplosion&, CAgent&) { return {}; }
CAgent::SProjectileHitInfo CPlayer::GetPlainDamage() { return {}; }
bool CPlayer::IsInstaKill(const CAgent*) { return false; }
Vec3 CPlayer::Velocity() const { return motor ? motor->Velocity() : Vec3{}; }
Vec3 CPlayer::PredictionVelocity() const { return motor ? motor->PredictionVelocity() : Vec3{}; }
IIHaveSphereCollider* CPlayer::CollisionOwner() const { return collisionDetector.Get(); }
void CPlayer::PlayHealParticle() {}
void CPlayer::PlayExtraLiveParticle() {}
void CPlayer::PlayGodsLoveParticle() {}
void CPlayer::OnUpdate() {}
void CPlayer::OnDestroy() { AgentActionHandler.Clear(); }
void CPlayer::OnActionHandler(CAgentAction& action) { CAgent::OnActionHandler(action); }
void CPlayer::StoreHealth(float newHealth) { CAgent::StoreHealth(newHealth); }
