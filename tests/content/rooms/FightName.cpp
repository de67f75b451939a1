#include "tests/content/rooms/FightName.h"
#include "ai/CEnemySpawn.h"
#include "platform/scene/Transform.h"

std::string FightName(const CRoomControllerFight::CSpawnsCollection& fight) {
    return fight.spawns.empty() ? "" : std::string(fight.spawns[0]->GetTransform().Parent()->GetObject().Name());
}
