#include "battle/rooms/CRoomControllerBoss.h"
#include "ai/CEnemySpawn.h"
#include "battle/rooms/RoomChoice.h"
#include "data/CResources.h"
#include "data/records/CConfigAi.h"

DESCRIBE(CRoomControllerBoss, CRoomControllerFight)
END

bool CRoomControllerBoss::HasNewBoss(int round, std::span<const int32_t> defeated) const {
    for (const CSpawnsCollection& collection : Spawns()) {
        std::vector<EAiId> bosses;
        for (auto& spawn : collection.spawns)
            if (const CConfigAi* enemy = spawn ? CResources::GetEnemyConfig(spawn->enemyId) : nullptr)
                if (enemy->isBoss)
                    bosses.push_back(spawn->enemyId);
        if (collection.roundsRange.Contains(round) && RoomChoice::IsNew(bosses, defeated))
            return true;
    }
    return false;
}
