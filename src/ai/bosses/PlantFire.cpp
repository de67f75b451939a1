/*
 * Draws a lane and shot angles at random; an angle too close to the lane gives no shot.
 */
#include "ai/bosses/PlantFire.h"
#include "platform/maths/Random.h"

float PlantFire::DrawLane() { return Random::Range(-LANE_RANGE, LANE_RANGE); }

std::optional<float> PlantFire::DrawAngle(float lane) {
    float angle = Random::Range(-SPRAY_ANGLE, SPRAY_ANGLE);
    return std::abs(angle - lane) < ESCAPE_ANGLE ? std::nullopt : std::optional(angle);
}
