/*
 * Computes a rectangle around the middle of a room's grid and moves random points into it.
 */
#include "battle/rooms/CCustomRoomDataMiddleSquare.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"

DESCRIBE(CCustomRoomDataMiddleSquare, CCustomRoomDataBase)
END

std::pair<Vec3, Vec3> CCustomRoomDataMiddleSquare::GetCorners() const {
    // Before Init() there is no room, so the grid is taken from this component's own object.
    const CRoomGrid& grid = roomController ? *roomController->Grid() : *Get<CRoomGrid>();
    Vec3 middle = grid.Position() + grid.PositionOffset().GetVector3();
    Vec3 size = grid.GridSize().GetVector3();
    // In a room of 24 by 42 this is 4.2 by 12.6, so the rectangle measures 8.4 by 25.2.
    Vec3 half{size.x * percentageOffsetX / 2, 0, size.z * percentageOffsetY / 2};
    return {middle - half, middle + half};
}

Vec3 CCustomRoomDataMiddleSquare::GetRandomPoint(Vec3 root, float range) const {
    // Normalized after the height is removed, so the horizontal distance is the full range.
    Vec3 point = root + Normalized(CUtils::HorizontalVec3(Random::InBall())) * range;
    auto [low, high] = GetCorners();
    // Clamping may bring the point nearer to root than range, or further away if root is outside
    // the rectangle.
    return {std::clamp(point.x, low.x, high.x), root.y, std::clamp(point.z, low.z, high.z)};
}
