#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include "pools/CPoolControllerVariable.h"
#include <span>

class BuildReport;
class CEnemiesToPreload;
class CPlayerInfo;

// Everything that appears and disappears many times in a battle waits here. Lives on the game's root, so the pools
// survive changes of scene; the enemies are filled anew for each mission.
class CPoolHolder final : public CExtendedBehaviour {
    DESCRIBED(CPoolHolder)

public:
    static constexpr int MAX_ENEMY_INIT_POOL_COUNT = 5;

    static CPoolHolder* Current() { return current.Get(); } // null before the game has begun

    void Init(); // once; later calls do nothing
    void InitEnemies(std::span<const CEnemiesToPreload> possible,
                     const CPlayerInfo& playerInfo); // who may appear in it
    void Reset();                                    // every object back to its pool
    static CPoolIdBase* GetPoolIdFromBundle(const SBundleLink& link);
    static std::vector<CPoolIdBase*> GetPoolIdsFromBundle(const std::vector<SBundleLink>& links);
    void OnBuild(BuildReport& report);

    CPoolControllerBase projectiles, particles;
    CPoolControllerVariable enemies;
    CPoolControllerBase encounters, others, explosion;

protected:
    void OnCreate() override;

private:
    std::array<CPoolControllerBase*, 6> Pools() {
        return {&projectiles, &particles, &enemies, &encounters, &others, &explosion};
    }

    // authored: pooled templates, listed by the content build
    std::vector<SBundleLink> bundledProjectiles, bundledParticles, bundledOthers, bundledExplosion, bundledEncounters;

    bool isInited = false;
    static inline Ref<CPoolHolder> current;
};
