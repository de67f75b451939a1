#pragma once
#include "battle/rooms/CCustomRoomDataBase.h"

// The middle of the room, for enemies that wander away from the walls.
class CCustomRoomDataMiddleSquare final : public CCustomRoomDataBase {
    DESCRIBED(CCustomRoomDataMiddleSquare)

public:
    static constexpr float percentageOffsetX = 0.35f, percentageOffsetY = 0.6f; // of the room's width and depth

    std::pair<Vec3, Vec3> GetCorners() const;
    // A point at distance `range` from `root` in a random direction, clamped to the rectangle.
    Vec3 GetRandomPoint(Vec3 root, float range) const;
};
