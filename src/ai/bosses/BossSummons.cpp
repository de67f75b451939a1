/*
 * Puts a helper on the floor near the wished position and, in a boss room, reports it to the room
 * controller. RotationTo builds the rotation that looks from one point at another.
 */
#include "ai/bosses/BossSummons.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "data/ids/EAiId.h"
#include "engine/CUtils.h"
#include "platform/navigation/Navigation.h"

CAgentEnemy* BossSummons::Spawn(EAiId id, Vec3 position, Quat rotation, float activationDelay) {
    constexpr float farthest = 10;
    // With nothing walkable within 10 units, the given position is used as it is.
    Vec3 ground = Navigation::Nearest(position, farthest).value_or(position);
    auto* helper = dynamic_cast<CAgentEnemy*>(
        CurrentBattle::Enemies()->SpawnAi(id, ground + Vec3{0, 0.1f, 0}, rotation, activationDelay));
    // In a room with another controller the helper still spawns, but isn't reported.
    if (auto* room = dynamic_cast<CRoomControllerBoss*>(CurrentBattle::Room()); room && helper)
        room->OnEnemySpawned(helper);
    return helper;
}

Quat BossSummons::RotationTo(Vec3 from, Vec3 position) {
    return LookRotation(Normalized(CUtils::HorizontalVec3(position - from)));
}
