#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Time.h"

class CAgentAi;
class CAgentAlies;
class CAgentEnemy;
enum class EAiId : int32_t;

// Brings enemies and companions into a room, knows who lives, and gives a few of them in each frame their turn to
// think.
class CEnemyManager final : public CExtendedBehaviour {
    DESCRIBED(CEnemyManager)

public:
    static constexpr float CONSTAT_AI_START_DELAY = 0.25f; // nobody acts in the moment of his coming

    // Null, and a log line, for somebody whom no pool knows.
    CAgentAi* SpawnAi(EAiId id, Vec3 position, Quat rotation, float activationDelay);
    void RemoveAi(CAgentAi* ai);
    void ForceActivateBosses();
    void InstaKill();

    // The living, in the order of their coming. Deaths change these lists: walk a copy.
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
