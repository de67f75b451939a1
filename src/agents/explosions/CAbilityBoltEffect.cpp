/*
 * Sends pooled lightning bolts from a body to the living enemies around a point, skipping those
 * behind static geometry.
 */
#include "agents/explosions/CAbilityBoltEffect.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "data/CConfigAbilities.h"
#include "data/ids/EParticleId.h"
#include "platform/physics/Physics.h"
#include "pools/CPoolHolder.h"

DESCRIBE(CAbilityBoltEffect, CAbilityElectricBase)
END

void CAbilityBoltEffect::FireFrom(const CAgent& body, Vec3 position) {
    // Static, so that later calls can reuse its memory.
    static std::vector<Ref<CAgent>> enemies;
    CurrentBattle::GetEnemies(enemies);
    Vec3 source = body.CenterPoint();
    for (const Ref<CAgent>& enemy : enemies) {
        // Distances are compared squared, so BoltRadiusSqrt holds the squared radius: 9 would mean
        // a reach of 3. Distance counts from `position`, sight from the body's center.
        if (!enemy || enemy->IsDead() || SqrLength(enemy->Position() - position) >= CConfigAbilities::BoltRadiusSqrt ||
            Physics::IsBlocked(source, enemy->CenterPoint(), CObjectLayerMask::StaticGeometry()))
            continue;
        if (auto* bolt = CPoolHolder::Take<CAbilityBoltEffect>(EParticleId::BoltEffect))
            bolt->Init(source, enemy.Get());
    }
}
