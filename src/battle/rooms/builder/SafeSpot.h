#pragma once
#include "platform/maths/Maths.h"
#include <optional>
#include <vector>

// A rectangle on the floor of a room that nobody can enter.
struct BlockedFloor {
    Vec2 center, size; // x and z
    float turn = 0;    // degrees
};

// Finds a position that the hero can reach, but where no walking enemy could come close enough to attack him: a gap in
// which only he fits. Rooms must not have one. The search starts at the entrance.
std::optional<Vec2> FindSafeSpot(const Rect& floor, const std::vector<BlockedFloor>& blocked, Vec2 entrance);
