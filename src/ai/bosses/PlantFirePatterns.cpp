/*
 * Draws a lane and shot angles at random; with the lane at 10, angles between 5 and 15 give no
 * shot.
 */
#include "ai/bosses/PlantFirePatterns.h"
#include "platform/maths/Random.h"

float PlantFirePatterns::RollLane() { return Random::Range(-LANE_RANGE, LANE_RANGE); }

std::optional<float> PlantFirePatterns::RollAngle(float lane) {
    float angle = Random::Range(-SPRAY_ANGLE, SPRAY_ANGLE);
    return std::abs(angle - lane) < ESCAPE_ANGLE ? std::nullopt : std::optional(angle);
}
