#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Time.h"

class CAgentAi;
class CAgentAlies;
class CAgentEnemy;
enum class EAiId : int32_t;

// Spawns enemies and companions, knows which are alive, and updates the states of a few of them in each frame.
class CEnemyManager final : public CExtendedBehaviour {
    DESCRIBED(CEnemyManager)

public:
    static constexpr float CONSTAT_AI_START_DELAY = 0.25f; // seconds between spawn and first action

    // Null, with a log line, if no pool has this id.
    CAgentAi* SpawnAi(EAiId id, Vec3 position, Quat rotation, float activationDelay);
    void RemoveAi(CAgentAi* ai);
    void ForceActivateBosses();
    void InstaKill();

    // All that are alive, in spawn order. Deaths change these lists: iterate over a copy.
    std::vector<Ref<CAgentEnemy>> enemies;
    std::vector<Ref<CAgentAlies>> alies;
    std::vector<Ref<CAgentAi>> agents;
    CEvent<CEnemyManager*, CAgentAi*> OnEnemyRemoved;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    int updateEnemiesPerFrame = 5; // authored

    Time::Stopwatch watch;
    size_t loadBalancerIndex = 0;
};
