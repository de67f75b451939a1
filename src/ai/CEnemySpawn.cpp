/*
 * Turns an authored spawn point into a request to the enemy manager: it finds the ground position,
 * the rotation and the total activation delay, and the manager does the spawning. The build check
 * reports points outside the room's grid.
 */
#include "ai/CEnemySpawn.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "data/ids/EAiId.h"
#include "platform/content/BuildContext.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"

DESCRIBE(CEnemySpawn, CExtendedBehaviour)
    FIELDS(enemyId, activationDelay)
END

// Parallel to the long side of the room, towards the entrance.
static Quat TowardsEntrance(Vec3 position) {
    // Only z differs, so the fighter looks straight along the room: from z 12 to an entrance at z
    // 0 the direction is (0, 0, -1). Without an entrance the default rotation is used.
    std::optional<Vec3> entrance = CurrentBattle::RoomEntrance();
    return entrance ? LookRotation(Normalized(Vec3{0, 0, entrance->z - position.z})) : Quat();
}

CAgentEnemy* CEnemySpawn::SpawnEnemy(ERoomType roomType) {
    CEnemyManager* manager = CurrentBattle::Enemies();
    if (!GetObject().IsActiveInTree() || !manager)
        return nullptr;
    std::optional<Vec3> ground = Navigation::Nearest(Position(), 1);
    // Only logged: the enemy still spawns, at the unadjusted position of the spawn point.
    if (!ground)
        Log::Error("Cant spawn enemy from spawnpoint", &GetObject());
    Vec3 position = ground.value_or(Position());
    // An authored delay of 1 becomes 5 in a boss room; the manager then adds its own 0.25.
    float delay = activationDelay.Value() + GetRoomActivationDelay(roomType);
    // For a companion the cast gives null, although it has been spawned and listed.
    return dynamic_cast<CAgentEnemy*>(manager->SpawnAi(enemyId, position, TowardsEntrance(position), delay));
}

float CEnemySpawn::GetRoomActivationDelay(ERoomType roomType) const {
    // The wait is dropped while a debug room is set.
    return roomType == ERoomType::Boss && CConfigDebug::Switches().roomToDebug.empty() ? 4 : 0;
}

void CEnemySpawn::OnBuild(BuildContext& context) {
    // A spawn point without a parent grid isn't checked.
    auto* grid = InParents<CRoomGrid>(true);
    if (grid && !grid->IsOnGrid(Position()))
        context.Error(Format("Spanw {0} je mimo room", Name()), this);
}
