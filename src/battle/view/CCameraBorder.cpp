/*
 * Limits positions to a rectangle, taken from authored values or from the room's grid. Init comes
 * first: it stores the position and the grid that the other methods read.
 */
#include "battle/view/CCameraBorder.h"
#include "battle/grid/CRoomGrid.h"

DESCRIBE(CCameraBorder, CExtendedBehaviour)
    FIELDS(overrideRoomSettings, size)
END

void CCameraBorder::Init() {
    position = Position();
    grid = Get<CRoomGrid>();
}

Vec3 CCameraBorder::GetSize() const {
    return overrideRoomSettings ? size.GetVector3() : grid->GridSize().GetVector3() - DefaultRoomBorderOffset;
}

Vec3 CCameraBorder::Center() const {
    return overrideRoomSettings ? position
                                : grid->Position() + grid->PositionOffset().GetVector3() + DefaultPossitionOffset;
}

Vec3 CCameraBorder::Clamp(Vec3 position) const {
    // The size must not be negative, as std::clamp needs ordered bounds. A grid 60 wide leaves 36,
    // so x may be 18 to either side of the centre.
    Vec3 center = Center(), half = GetSize() / 2;
    return {std::clamp(position.x, center.x - half.x, center.x + half.x), position.y,
            std::clamp(position.z, center.z - half.z, center.z + half.z)};
}
