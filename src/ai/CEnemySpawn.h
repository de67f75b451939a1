#pragma once
#include "data/ids/EAiId.h"
#include "data/ids/ERoomType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/scene/RangedFloat.h"

class BuildReport;
class CAgentEnemy;

// Here one enemy comes into the room.
class CEnemySpawn final : public CExtendedBehaviour {
    DESCRIBED(CEnemySpawn)

public:
    CAgentEnemy* SpawnEnemy(ERoomType roomType);            // null while it is switched off, and for a companion
    float GetRoomActivationDelay(ERoomType roomType) const; // bosses wait for their introduction

    bool ForceValidate(BuildReport& report) const; // whether he belongs into the chapter
    void OnBuild(BuildReport& report);

    EAiId enemyId = EAiId::None;

private:
    Quat TowardsEntrance(Vec3 place) const;

    RangedFloat activationDelay; // authored
};
