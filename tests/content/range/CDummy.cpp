/*
 * Runs a practice agent that takes damage, shows pain, dies and spawns again at its first
 * position. Hits get their damage from the two GetShooters methods, SetHealth adds the pain, and
 * the Die action starts Fall, which brings it back. Collider and shader effects are optional, so
 * their uses are guarded.
 */
#include "tests/content/range/CDummy.h"
#include "agents/CAgentCollider.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/effects/CDebuffsController.h"
#include "agents/effects/CShaderEffectBehavir.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/IProjectile.h"
#include "platform/animation/Animator.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CDummy, CAgent)
    FIELDS(dodgeChance, startHealth, walk, speed)
END

void CDummy::Init() {
    CAgent::Init();
    body = Get<CAgentCollider>();
    if (body) {
        body->Init(this);
        body->Register();
    }
    looks = Get<CShaderEffectBehavir>();
    if (looks)
        looks->Init(this);
}

void CDummy::OnStart() {
    Init();
    // Kept for Fall, because a walking dummy can die far from here.
    position = GetTransform().Position();
    DoSpawn(position, GetTransform().Rotation(), startHealth);
}

IIHaveSphereCollider* CDummy::CollisionOwner() const { return body.Get(); }

CAgent::SProjectileHitInfo CDummy::GetShootersProjectileDamage(IProjectile& projectile, CHitzone&) {
    SProjectileHitInfo info = verdict;
    // A verdict with positive damage is used as it is. Otherwise damage 10 with a modifier of 1.5
    // gives 15, and the verdict's other fields still apply.
    if (info.damage <= 0)
        info.damage = projectile.Damage() * projectile.DamageMod();
    return info;
}

CAgent::SProjectileHitInfo CDummy::GetShootersExplosionDamage(CExplosion& explosion, CAgent&) {
    return {.damage = explosion.Damage()};
}

void CDummy::SetHealth(float newHealth, bool canInvokeDead, bool instaKill) {
    float before = Health();
    CAgent::SetHealth(newHealth, canInvokeDead, instaKill);
    // Compares the health actually set, so healing causes no pain and a drop from 100 to 70
    // reports 30.
    if (Health() < before)
        AgentActionHandler.AddAndFinish(CAgentActionPain::Get(this, before - Health(), false));
}

void CDummy::OnUpdate() {
    if (walk.empty() || IsDead())
        return;
    Vec3 goal = walk[next], now = GetTransform().Position();
    GetTransform().SetPosition(MoveTowards(now, goal, speed * Time::Delta()));
    GetTransform().SetForward(goal - now);
    // Measures from the position before this step, so arrival is noticed a frame later. After the
    // last point the first follows.
    if (Distance(now, goal) < 0.1f)
        next = (next + 1) % walk.size();
}

void CDummy::OnActionHandler(CAgentAction& action) {
    CAgent::OnActionHandler(action);
    if (action.ActionType() == EAgentActionType::Die && action.IsActive()) {
        if (body)
            body->OnOwnerDie();
        StartRoutine(Fall());
    }
}

void CDummy::OnDebuffStart(EDebuffType type) {
    if (looks)
        looks->OnDebuffStart(type);
}
void CDummy::OnDebuffEnd(EDebuffType type) {
    if (looks)
        looks->OnDebuffEnd(type);
}

Routine CDummy::Fall() {
    co_await Seconds(3);
    // The death has to be finished before the dummy spawns again.
    dieAction->SetSuccess();
    DoSpawn(position, GetTransform().Rotation(), startHealth);
}
