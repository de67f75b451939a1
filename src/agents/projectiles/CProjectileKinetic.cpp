/*
 * Carries a shot through fighters and walls and decides at each contact whether it is dodged,
 * ricochets, pierces, bounces or ends. The sweep for fighters shortens the frame's path to the
 * contact point, chooses the outcome and then deals the damage; walls arrive through a separate
 * callback. The counters and the list of fighters met are shared by these steps: they limit
 * further contacts and also weaken later hits. They must be cleared for each flight, because the
 * objects are pooled.
 */
#include "agents/projectiles/CProjectileKinetic.h"
#include "agents/CAgent.h"
#include "agents/CHitzone.h"
#include "agents/explosions/CAbilityBoltEffect.h"
#include "ai/CAgentAi.h"
#include "battle/Battle.h"
#include "battle/grid/IIHaveCollider.h"
#include "data/ids/EAbilityId.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"
#include <algorithm>

DESCRIBE(CProjectileKinetic, CProjectileBase)
    FIELDS(destroyOnCollisionWithIIhaveCollider, radius, radiusInNodes)
END
DESCRIBE(CProjectilePlayer, CProjectileKinetic)
END
DESCRIBE(CProjectileShrapnel, CProjectileKinetic)
END

constexpr float freezeTime = 1.6f;

void CProjectileKinetic::OnReturnToPool() {
    CProjectileBase::OnReturnToPool();
    hitDetector.OnReturnToPool();
}

// Reset first: the launch already moves it, and may hit a fighter at the muzzle.
void CProjectileKinetic::InitWithDir(const SShot& shot) {
    ResetFlight();
    // The limits must be in place before the base launch, which can already cause hits that read
    // them.
    SetBouncessCount(shot.possibleBouncesCount);
    SetAvaliblePiercings(shot.avaliblePiercings);
    EnableAbilities(shot.useAbilities);
    CProjectileBase::InitWithDir(shot);
}

void CProjectileKinetic::OnProjectileDestroy(bool forceKill) {
    ResetFlight();
    CProjectileBase::OnProjectileDestroy(forceKill);
}

void CProjectileKinetic::ResetFlight() {
    piercingsDoneCount = ricochedsDoneCount = bouncesDoneCount = 0;
    hittedAgents.clear();
    hittedAgents.reserve(4); // allocate at the launch, not at the first hit
}

float CProjectileKinetic::DamageMod() const {
    auto metBefore = static_cast<float>(std::max(static_cast<int>(hittedAgents.size()) - 1, 0));
    auto piercedBefore = static_cast<float>(std::max(piercingsDoneCount - 1, 0));
    return std::max(damageMod - 0.25f * metBefore - 0.3f * static_cast<float>(bouncesDoneCount) - 0.3f * piercedBefore,
                    0.2f);
}

Vec3 CProjectileKinetic::Force() const { return CProjectileBase::Force() * (bouncesDoneCount > 0 ? 0.25f : 1); }

bool CProjectileKinetic::HasHit(CAgent* agent) const { return Contains(hittedAgents, agent); }

// --- Hits on fighters -----------------------------------------------------------------------------------------------

bool CProjectileKinetic::OnBeforeProjectileMove(Vec3 from, Vec3& to, float time) {
    if (!detectColisions)
        return false;
    const CAgent* shooter = Owner();
    bool wasBlockedByEnemy = false;
    hitDetector.Init(from, to, radius, radiusInNodes, damageLayerMask, shooter ? shooter->CollisionOwner() : nullptr,
                     debug);
    while (hitDetector.MoveNext()) {
        IIHaveCollider& met = *hitDetector.Current;
        auto* agent = dynamic_cast<CAgent*>(met.CollisionOwner());
        // The sweep can meet the same fighter again in later frames; the list keeps him from being
        // hit twice.
        if (!agent || HasHit(agent))
            continue;
        hittedAgents.push_back(agent); // even if the hit is dodged
        Vec3 hitPoint = hitDetector.HitPoint;
        bool canContinue = true;
        if (!TryProjectileColllisionIIhaveCollider(met, hitPoint, time, canContinue))
            continue;
        // A dodge skips this and leaves the path at full length. If several fighters are hit in
        // one frame, the last contact sets the end.
        to = hitPoint;
        wasBlockedByEnemy = true;
        if (canDoColisionsDamage)
            HitNearestHitzone(met, hitPoint);
        // A ricochet ends the sweep because the rest of it lies on the old line. A piercing shot
        // goes on to the next fighter.
        if (destroyTime || !canContinue)
            break;
    }
    return wasBlockedByEnemy;
}

void CProjectileKinetic::HitNearestHitzone(IIHaveCollider& met, Vec3 hitPoint) {
    // A collider without a body, or a body without hit zones, takes no damage here, though the
    // contact has been counted.
    IIHaveHitZone* body = met.HizoneOwner();
    CHitzone* hitZone = body ? GetClosestHitzoneToPoint(hitPoint, body->HitZones()) : nullptr;
    if (hitZone)
        hitZone->OnHit({.point = hitPoint, .normal = Normalized(CurrentPosition() - hitPoint)}, *this);
}

// Compares squared horizontal distances, so height plays no part. On a tie the earlier zone wins;
// without a usable zone the result is null.
CHitzone* CProjectileKinetic::GetClosestHitzoneToPoint(Vec3 point, std::span<const Ref<CHitzone>> hitZones) {
    CHitzone* closest = nullptr;
    float least = 0;
    for (const Ref<CHitzone>& hitZone : hitZones) {
        if (!hitZone)
            continue;
        float distance = SqrLength(CUtils::HorizontalVec3(hitZone->Position() - point));
        if (!closest || distance < least) {
            closest = hitZone.Get();
            least = distance;
        }
    }
    return closest;
}

// The order matters: a dodge ends it before anything is counted or applied, and a ricochet is
// tried before a piercing is spent.
bool CProjectileKinetic::TryProjectileColllisionIIhaveCollider(IIHaveCollider& collider, Vec3 hitPoint, float time,
                                                               bool& canContinue) {
    canContinue = true;
    IIHaveHitZone* body = collider.HizoneOwner();
    auto* agent = dynamic_cast<CAgent*>(body);
    if (agent && agent->DodgeChance() > Random::Value()) {
        CurrentBattle::ShowDodge(*agent);
        return false;
    }
    if (CAgent* next = body ? TryRicoched(hitPoint) : nullptr) {
        DoOnHitAbilities(body, collider.ColliderPosition());
        OnRicoched(*next);
        // No destroy time is set on this way, so the shot flies on in its new direction.
        canContinue = false;
        return true;
    }
    piercingsDoneCount++;
    // With 2 piercings available, contacts 1 and 2 pass through, each trying an explosion, and
    // contact 3 sets the destroy time. With 0 the first contact does.
    if (CanPiercThrueEnemy() && avaliblePiercings >= piercingsDoneCount)
        TryExplode();
    else if (destroyOnCollisionWithIIhaveCollider)
        SetDestroyTime(destroyDelay + time);
    DoOnHitAbilities(body, collider.ColliderPosition());
    return true;
}

bool CProjectileKinetic::IsOfHero() const {
    const CAgent* shooter = Owner();
    return shooter && shooter == CurrentBattle::Hero();
}

// Each ricochet ability allows one more turn per flight. The fighter just hit is already in
// hittedAgents, so the search is told about him too.
CAgent* CProjectileKinetic::TryRicoched(Vec3 hitPoint) {
    if (!useAbilities || !IsOfHero() || ricochedsDoneCount >= CurrentBattle::AbilityCount(EAbilityId::Ricoched))
        return nullptr;
    CAgent* next = CurrentBattle::ClosestVisibleEnemy(CurrentPosition(), hittedAgents);
    if (!next)
        return nullptr;
    // Aimed from the hit point, because this frame's move ends there and not at the current
    // position.
    SetDirection(Normalized(next->CenterPoint() - hitPoint));
    ricochedsDoneCount++;
    return next;
}

// --- Abilities of the hero's shots ----------------------------------------------------------------------------------

void CProjectileKinetic::DoOnHitAbilities(IIHaveHitZone* body, Vec3 position) {
    // A null body, as a plain wall gives, fails the cast and ends here.
    auto* agent = dynamic_cast<CAgent*>(body);
    if (!agent || !IsOfHero())
        return;
    // The checks are independent, so one hit can apply several effects. Having an ability more
    // than once makes no difference here.
    if (CurrentBattle::AbilityCount(EAbilityId::Bolt) > 0)
        CAbilityBoltEffect::FireFrom(*agent, position);
    if (CurrentBattle::AbilityCount(EAbilityId::Poison) > 0)
        agent->AddDebuff(EDebuffType::Poison);
    // Only fighters driven by CAgentAi can be frozen.
    auto* ai = dynamic_cast<CAgentAi*>(agent);
    if (ai && CurrentBattle::AbilityCount(EAbilityId::Freeze) > 0)
        ai->SetFreeze(freezeTime, false);
    if (CurrentBattle::AbilityCount(EAbilityId::Blaze) > 0)
        agent->AddDebuff(EDebuffType::Blaze);
}

// --- Walls ----------------------------------------------------------------------------------------------------------

void CProjectileKinetic::OnProjectileColllisionWithGeometry(CHitzone& hitZone, const RayHit& hit, float time) {
    IIHaveHitZone* body = hitZone.HitZoneOwner();
    // With 2 bounces allowed, walls 1 and 2 reflect the shot and wall 3 ends it. A hit zone that
    // belongs to a body never reflects.
    if (bouncesDoneCount < possilbeCouncesCount && !body)
        return OnWallBounce(hit);
    SetDestroyTime(destroyDelay + time);
    DoOnHitAbilities(body, hit.point);
}

void CProjectileKinetic::OnWallBounce(const RayHit& hit) {
    // After a wall the shot may hit the same fighters again, and they no longer count in
    // DamageMod(); the bounce itself costs 0.3 there instead.
    hittedAgents.clear();
    // Flattened so that a sloped wall can't send the shot up or down.
    SetDirection(Normalized(CUtils::HorizontalVec3(Reflect(Direction(), hit.normal))));
    OnReflect();
    // Raised after OnReflect(), so an override of it still sees the count without this bounce.
    bouncesDoneCount++;
}
