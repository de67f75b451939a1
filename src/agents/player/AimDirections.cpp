/*
 * Computes directions for abilities by turning a base vector around the vertical axis, or by
 * looking for the nearest visible enemy.
 */
#include "agents/player/AimDirections.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "platform/scene/Transform.h"

constexpr float fanAngle = 55;

std::array<Vec3, 3> AimDirections::Fan(Vec3 from, Vec3 target) {
    Vec3 ahead = Normalized(target - from);
    return {RotateY(ahead, -fanAngle), ahead, RotateY(ahead, fanAngle)};
}

std::vector<Vec3> AimDirections::Ring(int count) {
    std::vector<Vec3> directions;
    // The full circle is divided by the count, so 4 gives 0, 90, 180 and 270 degrees, and 0 gives
    // an empty list.
    for (int i = 0; i < count; i++)
        directions.push_back(RotateY({0, 0, 1}, 360.0f * static_cast<float>(i) / static_cast<float>(count)));
    return directions;
}

Vec3 AimDirections::AtNearest(const CAgent& fighter) {
    CAgentEnemy* enemy = CEnemyTargetSensor::GetClosestVisibleEnemy(fighter.Position(), {}, &fighter, true);
    Vec3 offset = enemy ? enemy->Position() - fighter.Position() : fighter.GetTransform().Forward();
    // Height is dropped before normalizing, so that a height difference doesn't shorten the
    // horizontal direction.
    return Normalized(Vec3{offset.x, 0, offset.z});
}
