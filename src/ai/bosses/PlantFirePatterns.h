#pragma once
#include "platform/maths/Maths.h"
#include <optional>

// The patterns that the great plants spray.
namespace PlantFirePatterns {
constexpr float ESCAPE_ANGLE = 5; // half of the lane that a spray leaves open
constexpr float SPRAY_ANGLE = 60; // half of the spray
constexpr float LANE_RANGE = 30;  // how far from its middle the lane may lie

float RollLane();
// The angle of the next shot; none for one that would fall into the lane.
std::optional<float> RollAngle(float lane);
} // namespace PlantFirePatterns
