/*
 * Takes fighters from the pool, sets their health and activation delay, and keeps them in a common
 * list plus one for their side. OnUpdate walks the common list in turns, carrying its index from
 * frame to frame, so the cost of the AI is spread out. Removal takes a fighter out of the lists
 * before listeners hear of it.
 */
#include "ai/CEnemyManager.h"
#include "ai/CAgentAlies.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/scene/Time.h"
#include "pools/CPoolHolder.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"

DESCRIBE(CEnemyManager, CExtendedBehaviour)
    FIELDS(updateEnemiesPerFrame)
END

void CEnemyManager::OnCreate() { CurrentBattle::Register(*this); }

CAgentAi* CEnemyManager::SpawnAi(EAiId id, Vec3 position, Quat rotation, float activationDelay) {
    const CConfigAi* config = CResources::GetEnemyConfig(id);
    CAgentAi* ai = config ? CPoolHolder::Take<CAgentAi>(id) : nullptr;
    if (!ai)
        return nullptr;
    // Remote value times battle factor times authored health: 1 * 1.5 * 100 gives 150.
    float health = std::max(CCloudServices::Value(ERemoteConfigKeys::EnemyHealth).FloatValue *
                                (CurrentBattle::EnemyHealthMod() * config->health),
                            1.0f); // an enemy spawned dead would keep the door shut
    ai->DoSpawn(position, rotation, health);
    ai->ActivateAi(activationDelay + CONSTAT_AI_START_DELAY);
    if (config->isAlies)
        alies.emplace_back(dynamic_cast<CAgentAlies*>(ai));
    else
        enemies.emplace_back(dynamic_cast<CAgentEnemy*>(ai));
    agents.emplace_back(ai);
    return ai;
}

void CEnemyManager::RemoveAi(CAgentAi* ai) {
    // A fighter is in only one of the two side lists; erasing it from the other does nothing.
    std::erase(alies, ai);
    std::erase(enemies, ai);
    std::erase(agents, ai);
    OnEnemyRemoved.Invoke(this, ai);
}

void CEnemyManager::ForceActivateBosses() {
    // A copy, because activating a boss could change the list during the loop.
    auto all = enemies;
    for (const Ref<CAgentEnemy>& enemy : all)
        if (enemy && enemy->Config->isBoss && !enemy->IsActive())
            enemy->ActivateAi(0);
}

// Iterate over a copy: one death may kill neighbours.
void CEnemyManager::InstaKill() {
    auto all = enemies;
    // Newest first. The tests skip fighters that an earlier death in this loop has already killed.
    for (size_t i = all.size(); i-- > 0;)
        if (all[i] && !all[i]->IsDead())
            all[i]->InstaKill();
}

// Updates a few AIs per frame, for at most two milliseconds. An AI that dies meanwhile leaves the list.
void CEnemyManager::OnUpdate() {
    if (Time::Delta() <= 0)
        return; // no AI updates while a menu pauses the game
    watch.Restart();
    // A negative setting counts as 0, and a short list isn't walked twice in one frame. The time
    // limit is checked before each update, so a single slow one can still exceed it.
    size_t turns = std::min(static_cast<size_t>(std::max(updateEnemiesPerFrame, 0)), agents.size());
    for (; turns > 0 && !agents.empty() && watch.Milliseconds() < 2; turns--) {
        size_t next = loadBalancerIndex++;
        // The last entry wraps the index to 0. This also covers a list that has shrunk: with index
        // 5 and three agents left, entry 2 is updated and the next turn starts at 0.
        if (loadBalancerIndex >= agents.size()) {
            loadBalancerIndex = 0;
            next = agents.size() - 1;
        }
        // The temporary Ref is a copy: if the AI dies in its update, RemoveAi erases the list
        // element that `ai` refers to.
        if (const Ref<CAgentAi>& ai = agents[next])
            Ref(ai)->LoadBalancedUpdate();
    }
}
