#pragma once
#include "platform/maths/Maths.h"
#include <optional>

// Attack patterns of the plant bosses.
namespace PlantFirePatterns {
constexpr float ESCAPE_ANGLE = 5; // half the width of the lane that a spray leaves open, in degrees
constexpr float SPRAY_ANGLE = 60; // half the width of the spray
constexpr float LANE_RANGE = 30;  // how far the lane may be from the middle of the spray

float RollLane();
// Angle of the next shot; empty if it would fall into the open lane.
std::optional<float> RollAngle(float lane);
} // namespace PlantFirePatterns
