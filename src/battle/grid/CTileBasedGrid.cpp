/*
 * Finds the floor tile under a world position. OnBuild converts the authored rows of letters to
 * `gridElements`; Init later takes the corner of the room from its CRoomGrid, which
 * GetNodeFromWorldPos needs for its lookup. Building and lookup share one order, y + x * height.
 */
#include "battle/grid/CTileBasedGrid.h"
#include "battle/grid/CRoomGrid.h"
#include "platform/content/BuildContext.h"

DESCRIBE(CTileBasedGridElement)
    FIELDS(tileCellElementType)
END

DESCRIBE(CTileBasedGrid, CExtendedBehaviourBase)
    FIELDS(rows, gridElements, width, height, drawAlways)
END

void CTileBasedGrid::Init() {
    if (auto* grid = Get<CRoomGrid>())
        cachedLeftBottomPos = grid->LeftBottomPosition();
}

int CTileBasedGrid::GetIndex(int x, int y) const {
    return std::clamp(y + x * height, 0, static_cast<int>(gridElements.size()) - 1);
}

CTileBasedGridElement* CTileBasedGrid::GetNodeFromWorldPos(Vec3 position) {
    if (gridElements.empty())
        return nullptr;
    Vec3 offset = position - cachedLeftBottomPos;
    // With a height of 10, an offset of 4 in x and 6 in z is column 2, row 3, so the index is 3 +
    // 2 * 10 = 23. Positions outside are clamped to the first or last tile.
    float index =
        std::nearbyint(offset.z / GRID_SIZE) + std::nearbyint(offset.x / GRID_SIZE) * static_cast<float>(height);
    float last = static_cast<float>(gridElements.size() - 1);
    return &gridElements[index > 0 ? static_cast<size_t>(std::min(index, last)) : 0];
}

void CTileBasedGrid::OnBuild(BuildContext& context) {
    if (!Get<CRoomGrid>())
        context.Error("Rooom " + std::string(Name()) + " nema room grid", this);
    // The rows are cleared after the conversion, so tiles that are already converted stay as they
    // are in another build.
    if (!rows.empty()) {
        height = static_cast<int>(rows.size());
        // The first row decides the width. Shorter rows are filled up with plain tiles and surplus
        // letters are ignored; both are reported below.
        width = static_cast<int>(rows[0].size());
        gridElements.assign(static_cast<size_t>(width * height), {});
        for (int y = 0; y < height; y++) {
            // The far row is authored first, but y counts from the near edge: with 10 rows, y 0
            // reads rows[9].
            const std::string& row = rows[rows.size() - 1 - static_cast<size_t>(y)];
            for (int x = 0; x < std::min(width, static_cast<int>(row.size())); x++) {
                char letter = row[static_cast<size_t>(x)];
                gridElements[static_cast<size_t>(GetIndex(x, y))].tileCellElementType =
                    letter == 's'   ? EGridElementType::Sand
                    : letter == 'i' ? EGridElementType::Ice
                                    : EGridElementType::None;
            }
            if (static_cast<int>(row.size()) != width)
                context.Error("the rows of the tile map differ in length", this);
        }
        rows.clear();
    }
    // Without the lower limit, a negative product would become a huge unsigned number.
    if (gridElements.size() != static_cast<size_t>(std::max(0, width * height)))
        context.Error("the tile map does not have width x height tiles", this);
}
