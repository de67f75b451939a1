/*
 * Takes the hero's place in the battle, moves by its velocity and records what hits it. Most hit
 * callbacks lead to Hurt, which counts the hit, stores its damage and plays the pain action, but
 * leaves health alone. If steered, it overwrites velocity in each update; otherwise the velocity
 * is set from outside.
 */
#include "tests/content/enemies/CHeroStandIn.h"
#include "agents/CAgentCollider.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/effects/CShaderEffectBehavir.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/IProjectile.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "battle/grid/IIHaveCollider.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/device/Input.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CHeroStandIn, CAgent)
    FIELDS(velocity, isSteered)
END

constexpr float pace = 8; // the hero's speed

void CHeroStandIn::Init() {
    CAgent::Init();
    if (auto* body = Get<CAgentCollider>()) {
        // The owner is set first, so that the collider is never registered without one.
        body->Init(this);
        body->Register();
    }
    if (auto* looks = Get<CShaderEffectBehavir>())
        looks->Init(this);
}

void CHeroStandIn::OnStart() {
    Init();
    CurrentBattle::SetStandIn(this);
    DoSpawn(GetTransform().Position(), GetTransform().Rotation(), 1000);
}
// Withdraws the pointer that OnStart has set, so that the battle doesn't keep one to a destroyed
// object.
void CHeroStandIn::OnDestroy() { CurrentBattle::SetStandIn(nullptr); }

IIHaveSphereCollider* CHeroStandIn::CollisionOwner() const { return Get<CAgentCollider>(); }

void CHeroStandIn::OnUpdate() {
    // Normalized, so that diagonals aren't faster: with both axes at 1, each gets about 5.66,
    // which is 8 in total.
    if (isSteered)
        velocity = Normalized(Vec3{Input::Axis("Horizontal"), 0, Input::Axis("Vertical")}) * pace;
    // Standing still keeps the last facing, since a zero velocity has no direction to turn to.
    if (velocity == Vec3{})
        return;
    Vec3 position = GetTransform().Position() + velocity * Time::Delta();
    GetTransform().SetPosition({std::clamp(position.x, -10.5f, 10.5f), 0, std::clamp(position.z, 1.5f, 40.5f)});
    GetTransform().SetForward(velocity);
}

void CHeroStandIn::Hurt(float damage) {
    // Two hits with damage 5 raise hurts by 2, but leave a single 5 in wounds, which is a set.
    hurts++;
    wounds.insert(damage);
    AgentActionHandler.AddAndFinish(CAgentActionPain::Get(this, 1, false));
}

void CHeroStandIn::OnHitZoneHit(IProjectile& projectile, CHitzone&, Vec3) { Hurt(projectile.Damage()); }
void CHeroStandIn::OnHitZoneExplosionHit(CExplosion& explosion) {
    // Its own explosions don't count.
    if (explosion.Owner() != this)
        Hurt(explosion.Damage());
}
void CHeroStandIn::OnMeleeHit(CAgent* causer, EEnemyWeapon weapon) {
    auto* fighter = dynamic_cast<CAgentAi*>(causer);
    // A hit by an unknown attacker or weapon still counts, with damage 0.
    auto* blade = fighter ? fighter->GetWeapon<CConfigEnemyWeapon>(weapon) : nullptr;
    meleeHits++;
    Hurt(blade ? blade->damage : 0);
}
void CHeroStandIn::OnCollisionTick(IIHaveCollider& causer) {
    // Notes the damage value only: hurts doesn't grow with the ticks of a zone.
    if (auto* fire = dynamic_cast<CExplosion*>(causer.CollisionOwner()))
        wounds.insert(fire->Damage());
}
void CHeroStandIn::OnCollisionDamageTick(IIHaveCollider& causer) {
    // Touching an enemy's body counts as a hit with damage 0, so wounds then contains a 0.
    if (dynamic_cast<CAgentEnemy*>(causer.CollisionOwner()))
        Hurt();
}

CAgent::SProjectileHitInfo CHeroStandIn::GetShootersProjectileDamage(IProjectile& projectile, CHitzone&) {
    // The projectile's damage is returned unchanged, as is that of explosions below.
    return {.damage = projectile.Damage()};
}
CAgent::SProjectileHitInfo CHeroStandIn::GetShootersExplosionDamage(CExplosion& explosion, CAgent&) {
    return {.damage = explosion.Damage()};
}
