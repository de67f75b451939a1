#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include "pools/CPoolControllerVariable.h"
#include <span>

class BuildContext;
struct CEnemiesToPreload;
class CPlayerInfo;
enum class EAiId : int32_t;
enum class EExplosionId : int32_t;
enum class EParticleId : int32_t;
enum class EPoolOthers : int32_t;
enum class EProjectileId : int32_t;
enum class ERoomEncounterId : int32_t;

// The pools for everything that appears often in a battle. A component of the game's root, so the pools survive scene
// changes; the enemies change with each mission.
class CPoolHolder final : public CExtendedBehaviour {
    DESCRIBED(CPoolHolder)

public:
    static constexpr int MAX_ENEMY_INIT_POOL_COUNT = 5;

    static CPoolHolder* Current() { return current.Get(); } // null before the game has started
    // Takes an object from the pool that belongs to the type of `id`. Null if there are no pools or no such object.
    template <class T, class Kind> static T* Take(Kind id) {
        return current ? current->PoolOf(id).template Get<T>(static_cast<int>(id)) : nullptr;
    }

    void Init(); // later calls do nothing
    void InitEnemies(std::span<const CEnemiesToPreload> possible,
                     const CPlayerInfo& playerInfo); // for the enemies that can appear
    void Reset();                                    // returns all objects to their pools
    static CPoolIdBase* GetPoolIdFromBundle(const SBundleLink& link);
    static std::vector<CPoolIdBase*> GetPoolIdsFromBundle(const std::vector<SBundleLink>& links);
    void OnBuild(BuildContext& context);

    CPoolControllerBase projectiles, particles;
    CPoolControllerVariable enemies;
    CPoolControllerBase encounters, others, explosion;

protected:
    void OnCreate() override;

private:
    CPoolControllerBase& PoolOf(EProjectileId) { return projectiles; }
    CPoolControllerBase& PoolOf(EParticleId) { return particles; }
    CPoolControllerBase& PoolOf(EAiId) { return enemies; }
    CPoolControllerBase& PoolOf(ERoomEncounterId) { return encounters; }
    CPoolControllerBase& PoolOf(EPoolOthers) { return others; }
    CPoolControllerBase& PoolOf(EExplosionId) { return explosion; }
    std::array<CPoolControllerBase*, 6> Pools() {
        return {&projectiles, &particles, &enemies, &encounters, &others, &explosion};
    }

    // authored: pooled templates, listed by the content build
    std::vector<SBundleLink> bundledProjectiles, bundledParticles, bundledOthers, bundledExplosion, bundledEncounters;

    bool isInited = false;
    static inline Ref<CPoolHolder> current;
};
