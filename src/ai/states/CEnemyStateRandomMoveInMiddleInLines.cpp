/*
 * Picks the next destination one straight step away, towards the opposite half of the middle
 * rectangle on the chosen axis. Both counters outlive a call: vertical steps may lead by two,
 * horizontal ones by one, and then the other axis is forced.
 */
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
    Vec3 position = owner->Position();
    bool isLeft = position.x<near.x + (far.x - near.x) * 0.5f, isUpper = position.z> near.z + (far.z - near.z) * 0.5f;

    // Keeps the numbers of horizontal and vertical movements similar.
    bool isHorizontal = (Random::Value() > 0.5f && horizontalSteersDone <= verticalSteersDone) ||
                        horizontalSteersDone < verticalSteersDone - 1;
    (isHorizontal ? horizontalSteersDone : verticalSteersDone)++;

    if (isHorizontal)
        position.x += isLeft ? desiredDistance : -desiredDistance;
    else
        position.z += isUpper ? -desiredDistance : desiredDistance;
    // A step may overshoot the rectangle: with x at 4, a distance of 8 and bounds 0 to 10, 12
    // becomes 10.
    return {std::clamp(position.x, near.x, far.x), position.y, std::clamp(position.z, near.z, far.z)};
}
