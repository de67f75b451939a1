/*
 * Steers a rocket towards the nearest enemy in its view. A shared counter deals out the frame
 * slots in turn; in its slot a rocket searches for a target or drops one it no longer sees.
 * Turning and the check for a dead target run in every update, before the base class moves the
 * rocket.
 */
#include "agents/projectiles/CProjectileAutoRocketAutonome.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "platform/scene/Time.h"

DESCRIBE(CProjectileAutoRocketAutonome, CProjectileAutoRocketAutonomeBase)
END

void CProjectileAutoRocketAutonome::InitWithDir(const SShot& shot) {
    // A reused rocket would otherwise chase the target of its last flight.
    target = nullptr;
    sharedLoadBalancedIndex = (sharedLoadBalancedIndex + 1) % LOAD_BALANCER;
    loadBalancedIndex = sharedLoadBalancedIndex;
    CProjectileAutoRocketAutonomeBase::InitWithDir(shot);
}

// After a bounce it searches in its new direction.
void CProjectileAutoRocketAutonome::OnReflect() {
    // Otherwise IsInView would still reject enemies behind the old launch point.
    startDir = Direction();
    startPos = CurrentPosition();
}

bool CProjectileAutoRocketAutonome::UpdateProjectile(float deltaTime, float time) {
    constexpr float turn = 0.7f;
    if (Time::Frame() % LOAD_BALANCER == loadBalancedIndex) {
        if (!target)
            target = GetTarget();
        if (target && !IsInView(*target))
            target = nullptr;
    }
    if (target && target->IsDead())
        target = nullptr;
    if (target)
        TurnTo(*target, deltaTime * turn);
    return CProjectileAutoRocketAutonomeBase::UpdateProjectile(deltaTime, time);
}

CAgent* CProjectileAutoRocketAutonome::GetTarget() const {
    static std::vector<Ref<CAgent>> enemies;
    CurrentBattle::GetEnemies(enemies);
    CAgent* nearest = nullptr;
    float least = 0;
    for (const Ref<CAgent>& enemy : enemies) {
        if (!enemy || !IsInView(*enemy))
            continue;
        // Squared distances are enough to compare, and save the root.
        float distance = SqrLength(enemy->Position() - CurrentPosition());
        if (!nearest || distance < least) {
            nearest = enemy.Get();
            least = distance;
        }
    }
    return nearest;
}
