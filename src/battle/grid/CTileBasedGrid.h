#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <vector>

ENUM(EGridElementType, int32_t, None = 0, Sand = 1, Ice = 2)

// One tile of the floor.
class CTileBasedGridElement {
    DESCRIBED(CTileBasedGridElement)

public:
    EGridElementType TileCellElementType() const { return tileCellElementType; }

private:
    friend class CTileBasedGrid;
    EGridElementType tileCellElementType = EGridElementType::None;
};

// The tiles of a room's floor: plain, sand or ice. Stored column by column.
class CTileBasedGrid final : public CExtendedBehaviourBase {
    DESCRIBED(CTileBasedGrid)

public:
    static constexpr int GRID_SIZE = 2;

    void Init();
    CTileBasedGridElement* GetNodeFromWorldPos(Vec3 position); // null if there are no tiles
    CTileBasedGridElement* GetTileCell(Vec3 position) { return GetNodeFromWorldPos(position); }
    int GetIndex(int x, int y) const;

    void OnBuild(BuildContext& context);

private:
    // authored as seen from above, far row first: s sand, i ice, anything else plain
    std::vector<std::string> rows;
    std::vector<CTileBasedGridElement> gridElements;
    int width = 0, height = 0;
    bool drawAlways = false; // for tools that display rooms

    Vec3 cachedLeftBottomPos;
};
