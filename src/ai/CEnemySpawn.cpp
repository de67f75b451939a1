#include "ai/CEnemySpawn.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CConfigStaticChapter.h"
#include "data/CResources.h"
#include "data/records/CConfigAi.h"
#include "platform/content/BuildReport.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"

DESCRIBE(CEnemySpawn, CExtendedBehaviour)
    FIELDS(enemyId, activationDelay)
END

CAgentEnemy* CEnemySpawn::SpawnEnemy(ERoomType roomType) {
    CEnemyManager* manager = CEnemyManager::Current();
    if (!GetObject().IsActiveInTree() || !manager)
        return nullptr;
    std::optional<Vec3> ground = Navigation::Nearest(Position(), 1);
    if (!ground)
        Log::Error("Cant spawn enemy from spawnpoint", &GetObject());
    Vec3 place = ground.value_or(Position());
    float delay = activationDelay.Value() + GetRoomActivationDelay(roomType);
    return dynamic_cast<CAgentEnemy*>(manager->SpawnAi(enemyId, place, TowardsEntrance(place), delay));
}

// Along the room, one way or the other.
Quat CEnemySpawn::TowardsEntrance(Vec3 place) const {
    auto* room = InParents<CRoomControllerBase>(true);
    CLevelEntrance* entrance = room ? room->Entrance() : nullptr;
    return entrance ? LookRotation(Normalized(Vec3{0, 0, entrance->Position().z - place.z})) : Quat();
}

float CEnemySpawn::GetRoomActivationDelay(ERoomType roomType) const {
    return roomType == ERoomType::Boss && CConfigDebug::Switches().roomToDebug.empty() ? 4 : 0;
}

void CEnemySpawn::OnBuild(BuildReport& report) {
    auto* grid = InParents<CRoomGrid>(true);
    if (grid && !grid->IsOnGrid(Position()))
        report.Error(Format("Spanw {0} je mimo room", Name()), this);
    ForceValidate(report);
}

bool CEnemySpawn::ForceValidate(BuildReport& report) const {
    auto* room = InParents<CRoomControllerBase>(true);
    auto* level = GetTransform().Root().GetObject().InChildren<CLevelController>(true);
    if (!room || room->IsTestRoom() || !level)
        return true;
    const CConfigAi* enemy = CResources::GetEnemyConfig(enemyId);
    if (!enemy) {
        report.Error(Format("Validate vailed on spawner {0} in {1}", Name(), room->Name()), this);
        return false;
    }
    if (CConfigStaticChapter::IsChapterBiggerOrEqual(level->ChapterId(), enemy->unlockChapter))
        return true;
    report.Error(Format("Enemak {0} je v chapteru kde nema byt - ma mit unlock az {1} - room {2}, spawn {3}", enemyId,
                        enemy->unlockChapter, room->Name(), Name()),
                 this);
    return false;
}
