#pragma once
#include "battle/rooms/CCustomRoomDataBase.h"

// The middle of the room, where those stroll who keep away from the walls.
class CCustomRoomDataMiddleSquare final : public CCustomRoomDataBase {
    DESCRIBED(CCustomRoomDataMiddleSquare)

public:
    static constexpr float percentageOffsetX = 0.35f, percentageOffsetY = 0.6f; // of the room's width and depth

    std::pair<Vec3, Vec3> GetCorners() const;
    // `range` away from the root in any direction, held inside the rectangle.
    Vec3 GetRandomPoint(Vec3 root, float range) const;
};
