#pragma once
#include "data/ids/ERoomType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/scene/RangedFloat.h"

class BuildContext;
class CAgentEnemy;
enum class EAiId : int32_t;

// A spawn point for one enemy.
class CEnemySpawn final : public CExtendedBehaviour {
    DESCRIBED(CEnemySpawn)

public:
    CAgentEnemy* SpawnEnemy(ERoomType roomType);            // null if the spawn point is inactive or spawns a companion
    float GetRoomActivationDelay(ERoomType roomType) const; // bosses wait for their introduction

    void OnBuild(BuildContext& context);

    // authored
    EAiId enemyId = {};
    RangedFloat activationDelay;
};
