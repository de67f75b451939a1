#include "platform/render/LitGround.h"
#include "platform/render/RoomLightMap.h"
#include "platform/render/figures/Recipes.h"

DESCRIBE(LitGround, Component)
    FIELDS(size, chapter)
END

Rect LitGround::Area() const {
    Vec3 at = Position();
    return {at.x - size.x / 2, at.z - size.y / 2, size.x, size.y};
}

float LitGround::Floor() const { return Position().y; }

Vec3 LitGround::Ambient() const {
    const ChapterRecipe* colors = Recipes::Book().chapters.Find(chapter);
    return colors ? colors->ambient : Vec3{1, 1, 1};
}

void LitGround::Illuminate(RoomLightMap& map) const { map.AddMoonlight(Area().Center(), std::max(size.x, size.y)); }
