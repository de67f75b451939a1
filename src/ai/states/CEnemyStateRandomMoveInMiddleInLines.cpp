#include "ai/states/CEnemyStateRandomMoveInMiddleInLines.h"
#include "ai/CAgentAi.h"
#include "battle/Battle.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateRandomMoveInMiddleInLines, CEnemyStateRandomMove)
END

Vec3 CEnemyStateRandomMoveInMiddleInLines::GetRandomPintInRoom() {
    auto corners = CurrentBattle::MiddleOfRoom();
    if (!corners)
        return RandomPointNearby();
    auto [near, far] = *corners;
    Vec3 place = owner->Position();
    bool isLeft = place.x<near.x + (far.x - near.x) * 0.5f, isUpper = place.z> near.z + (far.z - near.z) * 0.5f;

    // Keeps the numbers of horizontal and vertical movements similar.
    bool isHorizontal = (Random::Value() > 0.5f && horizontalSteersDone <= verticalSteersDone) ||
                        horizontalSteersDone < verticalSteersDone - 1;
    (isHorizontal ? horizontalSteersDone : verticalSteersDone)++;

    if (isHorizontal)
        place.x += isLeft ? desiredDistance : -desiredDistance;
    else
        place.z += isUpper ? -desiredDistance : desiredDistance;
    return {std::clamp(place.x, near.x, far.x), place.y, std::clamp(place.z, near.z, far.z)};
}
