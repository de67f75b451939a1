/*
 * A level rectangle centred on the component's position: at x 10 with size.x 16, its area runs
 * from x 2 to 18.
 */
#include "platform/render/LitGround.h"
#include "platform/render/RoomLightMap.h"

DESCRIBE(LitGround, Component)
    FIELDS(size, ambient)
END

Rect LitGround::Area() const {
    Vec3 at = Position();
    return {at.x - size.x / 2, at.z - size.y / 2, size.x, size.y};
}

float LitGround::Floor() const { return Position().y; }

void LitGround::Illuminate(RoomLightMap& map) const { map.AddMoonlight(Area().Center(), std::max(size.x, size.y)); }
