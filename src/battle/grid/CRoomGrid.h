#pragma once
#include "battle/grid/CDistanceNode.h"
#include "battle/grid/SGridNode.h"
#include "battle/grid/SGridNodeStatic.h"
#include "engine/CExtendedBehaviourBase.h"
#include "engine/CNonAllocArray.h"
#include <span>

// The floor of a room in squares of two units. Searches for nearby colliders only need to check the squares around
// them.
class CRoomGrid final : public CExtendedBehaviourBase {
    DESCRIBED(CRoomGrid)

public:
    static constexpr float NODE_RADIUS = 1, NODE_DIAMETER = 2;

    void Init();

    // Positions outside of the room belong to the first or last node.
    CDistanceNode& GetNodeFromWorldPos(Vec3 position);
    int GetIndex(int x, int y) const;
    CDistanceNode& NodeAt(int index) { return Grid[static_cast<size_t>(index)]; }
    // Fills `result` with the square of nodes around a position, near rows first, and returns their number.
    int GetSurroundingNodes(Vec3 position, int radius, std::span<CDistanceNode*> result);
    // All nodes under the line, without diagonal steps.
    void GetNodesBetweenPoints(Vec3 a, Vec3 b, CNonAllocArray<CDistanceNode*>& destination);
    Vec3 GetPercentagePos(Vec3 position) const; // 0 to 1 over width and depth
    int GetDistance(Vec3 a, Vec3 b);            // in nodes; diagonal steps count 1.4
    bool IsOnGrid(Vec3 position) const;         // only checks the depth

    Vec3 LeftBottomPosition() const; // centre of the first column, on the near edge
    Vec3 RightTopPosition() const;
    SGridNode PositionOffset() const; // from the near edge to the centre
    const SGridNodeStatic& GridSize() const { return gridSize; }
    Vec3 Position() const { return position; }
    int gridSizeX = 0, gridSizeY = 0;
    std::vector<CDistanceNode> Grid; // row by row

    void OnBuild(BuildContext& context);

private:
    void CreateGrid();
    SGridNode GetCoordinates(Vec3 position) const;

    // authored
    SGridNodeStatic gridSize;
    bool drawAllways = false; // for tools that display rooms

    Vec3 position;
    float width = 1, depth = 1;                 // in units
    float xPosCorrector = 0, zPosCorrector = 0; // left and near edge of the grid
};
