/*
 * Maps world positions to the nodes of a room's floor, and collects nodes in a square or along a
 * line. Init derives all measurements from the transform and the authored size before it builds
 * Grid, so it has to run before any search. Results point into Grid, and building it again makes
 * them invalid. Node searches need a grid that is not empty; they clamp positions outside of it.
 */
#include "battle/grid/CRoomGrid.h"
#include "platform/content/BuildContext.h"
#include "platform/scene/Transform.h"

DESCRIBE(CRoomGrid, CExtendedBehaviourBase)
    FIELDS(gridSize, drawAllways)
END

// Rounds halves to even. Only for small numbers, and faster than the standard function: each projectile needs four
// calls per frame.
static float RoundSmall(float x) {
    constexpr float shift = 12582912; // 1.5 * 2^23: floats of this size have no fraction
    // Neighbouring floats of this size are 1 apart, so the addition itself rounds: 2.5 becomes 2
    // and 3.5 becomes 4. This breaks if the compiler may reorder float arithmetic, because the two
    // shifts would cancel out.
    return x + shift - shift;
}

void CRoomGrid::Init() {
    position = GetTransform().Position();
    width = static_cast<float>(gridSize.X());
    depth = static_cast<float>(gridSize.Y());
    // A node covers two units, so a width of 10 gives 5 columns.
    gridSizeX = RoundHalfEven(static_cast<float>(gridSize.X()) * 0.5f);
    gridSizeY = RoundHalfEven(static_cast<float>(gridSize.Y()) * 0.5f);
    // The number of columns is also half the width in units. The room is centred in x, but starts
    // at its position in z.
    xPosCorrector = position.x - static_cast<float>(gridSizeX);
    zPosCorrector = position.z;
    CreateGrid();
}

void CRoomGrid::CreateGrid() {
    Grid.clear();
    Grid.reserve(static_cast<size_t>(gridSizeX * gridSizeY));
    Vec3 corner = LeftBottomPosition();
    // Rows outside, columns inside: GetIndex relies on this order.
    for (int y = 0; y < gridSizeY; y++)
        for (int x = 0; x < gridSizeX; x++)
            Grid.emplace_back(x, y, corner + Vec3{static_cast<float>(2 * x), 0, static_cast<float>(2 * y)});
}

Vec3 CRoomGrid::LeftBottomPosition() const {
    return {position.x - static_cast<float>(gridSize.X()) / 2 + 1, position.y, position.z};
}
Vec3 CRoomGrid::RightTopPosition() const {
    return {position.x + static_cast<float>(gridSize.X()) / 2, position.y,
            position.z + static_cast<float>(gridSize.Y())};
}
SGridNode CRoomGrid::PositionOffset() const { return {0, gridSize.Y() / 2}; }

// An x beyond the last column continues in the next row.
CDistanceNode& CRoomGrid::GetNodeFromWorldPos(Vec3 position) {
    // With a width of 10 and 5 columns, 6 units from the left edge give column 3. With a depth of
    // 20 and 10 rows, 4 units from the near edge give row 2. The index is 3 + 2 * 5 = 13.
    float column = (position.x - xPosCorrector) / width * static_cast<float>(gridSizeX);
    float row = (position.z - zPosCorrector) / depth * static_cast<float>(gridSizeY);
    float index = std::nearbyint(column) + std::nearbyint(row) * static_cast<float>(gridSizeX);
    float last = static_cast<float>(Grid.size() - 1);
    // The limits are applied before the cast, because casting NaN or a negative number to an
    // unsigned type is undefined.
    return Grid[index > 0 ? static_cast<size_t>(std::min(index, last)) : 0]; // NaN, too
}

int CRoomGrid::GetIndex(int x, int y) const {
    // Only the sum is clamped, not x and y. With 5 columns and 10 rows, x 5 in row 2 gives 15, the
    // first node of row 3; x 5 in row 9 gives 50, which becomes 49.
    return std::clamp(x + y * gridSizeX, 0, static_cast<int>(Grid.size()) - 1);
}

int CRoomGrid::GetSurroundingNodes(Vec3 position, int radius, std::span<CDistanceNode*> result) {
    const CDistanceNode& middle = GetNodeFromWorldPos(position);
    // The upper limits are included, and GetIndex clamps what lies past the end to the last node.
    // The same node can therefore appear more than once, and callers have to tolerate that.
    int left = std::clamp(middle.gridX - radius, 0, gridSizeX), right = std::clamp(middle.gridX + radius, 0, gridSizeX);
    int near = std::clamp(middle.gridY - radius, 0, gridSizeY), far = std::clamp(middle.gridY + radius, 0, gridSizeY);
    size_t count = 0;
    for (int y = near; y <= far; y++)
        for (int x = left; x <= right; x++) {
            // A full buffer ends the search without an error. With 500 places, a radius of 11 may
            // be cut short, as it can cover 23 * 23 = 529 nodes.
            if (count == result.size())
                return static_cast<int>(count);
            result[count++] = &NodeAt(GetIndex(x, y));
        }
    return static_cast<int>(count);
}

// Clamped to 0 to 1; NaN becomes 0.
static float Share(float part, float whole) {
    float share = part / whole;
    return share > 0 ? std::min(share, 1.0f) : 0;
}

Vec3 CRoomGrid::GetPercentagePos(Vec3 position) const {
    // The share of the depth is returned in y, where GetCoordinates reads it.
    return {Share(position.x - xPosCorrector, width), Share(position.z - zPosCorrector, depth), 0};
}

SGridNode CRoomGrid::GetCoordinates(Vec3 position) const {
    Vec3 share = GetPercentagePos(position);
    return {static_cast<int>(RoundSmall(share.x * static_cast<float>(gridSizeX))),
            static_cast<int>(RoundSmall(share.y * static_cast<float>(gridSizeY)))};
}

void CRoomGrid::GetNodesBetweenPoints(Vec3 a, Vec3 b, CNonAllocArray<CDistanceNode*>& destination) {
    destination.Clear();
    SGridNode now = GetCoordinates(a), end = GetCoordinates(b);
    int dx = std::abs(end.x - now.x), stepX = now.x < end.x ? 1 : -1;
    int dy = -std::abs(end.y - now.y), stepY = now.y < end.y ? 1 : -1;
    // Bresenham's line algorithm, but with one axis per step. From (0, 0) to (2, 1), the error
    // starts at 2 - 1 = 1 and goes to 0, -1 and 1, which visits (1, 0), (2, 0) and (2, 1).
    int error = dx + dy;
    while (true) {
        destination.Add(&NodeAt(GetIndex(now.x, now.y)));
        if (now == end)
            return;
        if (2 * error > dy) {
            error += dy;
            now.x += stepX;
        } else {
            error += dx;
            now.y += stepY;
        }
    }
}

int CRoomGrid::GetDistance(Vec3 a, Vec3 b) {
    const CDistanceNode &first = GetNodeFromWorldPos(a), &second = GetNodeFromWorldPos(b);
    int dx = std::abs(first.gridX - second.gridX), dy = std::abs(first.gridY - second.gridY);
    // Costs are in tenths of a step. Three columns and one row apart is one diagonal and two
    // straight steps: (14 + 20) / 10 = 3, rounded down.
    return (14 * std::min(dx, dy) + 10 * std::abs(dx - dy)) / 10;
}

bool CRoomGrid::IsOnGrid(Vec3 position) const {
    return Ceil((position.z - (LeftBottomPosition().z - 2)) * 0.5f) <= gridSizeY;
}

void CRoomGrid::OnBuild(BuildContext& context) {
    if (gridSize.x == ERoomSizeX::Zero || gridSize.y == ERoomSizeY::Zero)
        context.Error("the room has no size", this);
}
