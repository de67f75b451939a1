/*
 * Fills the pools of a battle from templates in bundles. The content build lists the permanent
 * templates in OnBuild, and Init loads those lists once. InitEnemies runs separately for each
 * mission, choosing enemy types and their numbers from the possible enemies and the player's
 * minions. OnCreate publishes the instance through which Take reaches the pools.
 */
#include "pools/CPoolHolder.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EBundleId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "pools/CPoolIdEncounters.h"
#include "pools/CPoolIdEnemies.h"
#include "pools/CPoolIdExplosions.h"
#include "pools/CPoolIdOthers.h"
#include "pools/CPoolIdParticles.h"
#include "pools/CPoolIdProjectiles.h"
#include "run/CPlayerInfo.h"

// The bundled lists are described here because they carry the result of OnBuild over to Init.
DESCRIBE(CPoolHolder, CExtendedBehaviour)
    FIELDS(projectiles, particles, enemies, encounters, others, explosion, bundledProjectiles, bundledParticles,
           bundledOthers, bundledExplosion, bundledEncounters)
END

void CPoolHolder::OnCreate() { current = this; }

void CPoolHolder::Init() {
    if (isInited)
        return;
    // True marks the given templates as the complete content. The enemies are left out here;
    // InitEnemies passes false, so their pools expire by countdown instead.
    projectiles.Init(GetPoolIdsFromBundle(bundledProjectiles), true);
    particles.Init(GetPoolIdsFromBundle(bundledParticles), true);
    explosion.Init(GetPoolIdsFromBundle(bundledExplosion), true);
    encounters.Init(GetPoolIdsFromBundle(bundledEncounters), true);
    others.Init(GetPoolIdsFromBundle(bundledOthers), true);
    isInited = true;
}

void CPoolHolder::Reset() {
    for (CPoolControllerBase* pool : Pools())
        pool->Reset();
}

CPoolIdBase* CPoolHolder::GetPoolIdFromBundle(const SBundleLink& link) {
    return IBundleHost::Current().GetBundleManager().LoadItem<CPoolIdBase>(link, EBundleCacheType::TemporaryCache);
}

std::vector<CPoolIdBase*> CPoolHolder::GetPoolIdsFromBundle(const std::vector<SBundleLink>& links) {
    std::vector<CPoolIdBase*> found;
    // One result per link, in the same order.
    for (const SBundleLink& link : links)
        found.push_back(GetPoolIdFromBundle(link));
    return found;
}

void CPoolHolder::InitEnemies(std::span<const CEnemiesToPreload> possible, const CPlayerInfo& playerInfo) {
    OrderedMap<EAiId, int> wanted; // number per type
    std::string list;
    for (const CEnemiesToPreload& entry : possible) {
        // Entries for events other than the player's current ones would only fill pools in vain.
        if (!Overlaps(entry.eventId, playerInfo.ArenaEvent()))
            continue;
        list += EnumName(entry.id) + "\n";
        int count = std::min(entry.count, MAX_ENEMY_INIT_POOL_COUNT);
        const int* known = wanted.Find(entry.id);
        // A type can be listed more than once; the largest number wins, not the sum. Entries of 3
        // and 9 give 3, then max(min(9, 5), 3) = 5.
        wanted.Set(entry.id, std::max(count, known ? *known : 0));
    }
    for (const auto& [minion, info] : playerInfo.Minions)
        wanted.Set(minion, 1);
    Log::Info(list);

    std::vector<CPoolIdBase*> templates;
    for (const auto& [id, count] : wanted) {
        const CConfigAi* config = CResources::GetEnemyConfig(id);
        // The cast also yields null for a template of another kind, so a type without a config or
        // a fitting template is skipped and the rest still load.
        auto* fighter = config ? dynamic_cast<CPoolIdEnemies*>(GetPoolIdFromBundle(config->agentTemplate)) : nullptr;
        if (!fighter)
            continue;
        // The size must be on the template before enemies.Init receives it below.
        fighter->SetCustomPoolSize(count);
        templates.push_back(fighter);
    }
    enemies.Init(templates);
}

// Permanently pooled templates are in bundles that are always loaded, so the build can list them.
void CPoolHolder::OnBuild(BuildContext& context) {
    // Pairs each type of template with the list it belongs in. Enemies have no list, as their
    // templates come from their configs.
    std::pair<const Type*, std::vector<SBundleLink>*> lists[] = {{&TypeOf<CPoolIdProjectiles>(), &bundledProjectiles},
                                                                 {&TypeOf<CPoolIdParticles>(), &bundledParticles},
                                                                 {&TypeOf<CPoolIdOthers>(), &bundledOthers},
                                                                 {&TypeOf<CPoolIdExplosions>(), &bundledExplosion},
                                                                 {&TypeOf<CPoolIdEncounters>(), &bundledEncounters}};
    // Without this, building again would add every template a second time.
    for (auto& [type, list] : lists)
        list->clear();
    for (SceneObject* pooled : context.All<SceneObject>()) {
        const auto* poolId = pooled->Get<CPoolIdBase>();
        std::string path = context.PathOf(pooled);
        // The part before the first colon names the bundle, the rest is the path within it.
        // Objects without a colon in their path are not considered.
        size_t colon = path.find(':');
        if (!poolId || colon == std::string::npos)
            continue;
        std::optional<EBundleId> bundle = EnumFrom<EBundleId>(path.substr(0, colon));
        for (auto& [type, list] : lists) {
            // Compares the exact type, so a class derived from a listed one doesn't match.
            if (&poolId->GetType() != type)
                continue;
            // An unknown bundle name leaves the optional empty, which differs from both values and
            // so ends in the error. The else branch can therefore read the bundle without another
            // check.
            if (bundle != EBundleId::OrwynEngine && bundle != EBundleId::TutorialCore)
                context.Error("a permanently pooled template must be in OrwynEngine or TutorialCore", pooled);
            else
                list->push_back({static_cast<int>(*bundle), {path.substr(colon + 1)}});
        }
    }
}
