#pragma once
#include "data/ids/ERoomType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/scene/RangedFloat.h"

class BuildReport;
class CAgentEnemy;
enum class EAiId : int32_t;

// Here one enemy comes into the room.
class CEnemySpawn final : public CExtendedBehaviour {
    DESCRIBED(CEnemySpawn)

public:
    CAgentEnemy* SpawnEnemy(ERoomType roomType);            // null while it is switched off, and for a companion
    float GetRoomActivationDelay(ERoomType roomType) const; // bosses wait for their introduction

    void OnBuild(BuildReport& report);

    // authored
    EAiId enemyId = {};
    RangedFloat activationDelay;
};
