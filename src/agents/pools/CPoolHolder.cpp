/*
 * Sets up the pools of a battle and resets them together. OnCreate makes this holder the current
 * one, through which the pool ids find their pools.
 */
#include "agents/pools/CPoolHolder.h"
#include "engine/pools/CPoolIdBase.h"

DESCRIBE(CPoolHolder, CExtendedBehaviour)
    FIELDS(projectiles, particles, enemies, encounters, others, explosion, bundledProjectiles, bundledParticles,
           bundledOthers, bundledExplosion, bundledEncounters)
END

void CPoolHolder::OnCreate() { current = this; }

void CPoolHolder::Init() {
    // A second call does nothing, so the pools are initialised at most once per holder.
    if (isInited)
        return;
    projectiles.Init(GetPoolIdsFromBundle(bundledProjectiles), true);
    particles.Init(GetPoolIdsFromBundle(bundledParticles), true);
    explosion.Init(GetPoolIdsFromBundle(bundledExplosion), true);
    encounters.Init(GetPoolIdsFromBundle(bundledEncounters), true);
    others.Init(GetPoolIdsFromBundle(bundledOthers), true);
    isInited = true;
}

// Leaves isInited set, so a later Init doesn't set the pools up again.
void CPoolHolder::Reset() {
    for (CPoolControllerBase* pool : Pools())
        pool->Reset();
}

std::vector<CPoolIdBase*> CPoolHolder::GetPoolIdsFromBundle(const std::vector<SBundleLink>&) { return {}; }

void CPoolHolder::InitEnemies(EChapterId, const CPlayerInfo&) {}
