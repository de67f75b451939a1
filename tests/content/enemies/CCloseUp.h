#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgentEnemy;
class CHeroStandIn;
enum class EAiId : int32_t;

// A camera that follows one enemy. After a while, the enemy is hit, burned, frozen and killed, and spawned again.
class CCloseUp final : public CExtendedBehaviour {
    DESCRIBED(CCloseUp)

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    void FindEnemy();

    // authored
    float distance = 13;
    float fight = 6;        // seconds until the enemy is hit
    Ref<CHeroStandIn> hero; // walks in a circle

    Ref<CAgentEnemy> enemy;
    EAiId kind = {};
    float spawnedAt = 0;
    int done = 0; // number of effects that the enemy has already suffered
};
