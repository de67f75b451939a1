/*
 * Computes floor positions for boss attacks from the corners and size of the current room's grid.
 * Nothing is cached: each call asks the battle for its grid, so the results follow the current
 * room, and a call without a room breaks the requirement in Grid.
 */
#include "ai/bosses/BossFloor.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include <algorithm>

static const CRoomGrid& Grid() {
    const CRoomGrid* grid = CurrentBattle::Grid();
    Require(grid, "A boss needs a room");
    return *grid;
}

Vec3 BossFloor::RandomPosition(const SMargins& margins) {
    Vec3 low = Grid().LeftBottomPosition(), high = Grid().RightTopPosition();
    // With corners at x -10 and 10 and margins of 2 on the left and 3 on the right, x lies between
    // -8 and 7. The margins must leave some room between them.
    float x = Random::Range(low.x + margins.left, high.x - margins.right);
    return {x, 0, Random::Range(low.z + margins.near, high.z - margins.far)};
}

Vec3 BossFloor::RandomInnerPosition() {
    // Shares of the room's size, so the distance to the walls grows with the room: 3 units on each
    // side if it is 20 wide.
    constexpr float from = 0.15f, to = 0.85f;
    Vec3 size = Grid().GridSize().GetVector3();
    float across = Random::Range(from, to);
    return Grid().LeftBottomPosition() + Vec3{across * size.x, 0, Random::Range(from, to) * size.z};
}

Vec3 BossFloor::Inside(Vec3 position, float margin) {
    constexpr Vec3 toEdge{CRoomGrid::NODE_RADIUS, 0, 0}; // from the centre of the first column
    Vec3 low = Grid().LeftBottomPosition() - toEdge, high = Grid().RightTopPosition();
    // std::clamp needs a lower bound that isn't above the upper one, so the margin must be less
    // than half the room's width and depth. The height is kept.
    return {std::clamp(position.x, low.x + margin, high.x - margin), position.y,
            std::clamp(position.z, low.z + margin, high.z - margin)};
}

std::vector<Vec3> BossFloor::GetRandomPointsInRoom(int count) {
    constexpr float apart = 6, inside = 4;
    std::vector<Vec3> free, positions;
    Vec3 size = Grid().GridSize().GetVector3();
    // A room of 20 by 30 gives x 4 and 10 and z 4, 10, 16 and 22, so eight candidates.
    for (float x = inside; x < size.x - inside; x += apart)
        for (float z = inside; z < size.z - inside; z += apart)
            free.push_back(Grid().LeftBottomPosition() + Vec3{x, 0, z});
    while (std::ssize(positions) < count && !free.empty()) {
        auto one = free.begin() + Random::Range(0, static_cast<int>(free.size()));
        // Copied before the erase, which invalidates the iterator. Erasing it keeps a position
        // from being chosen twice.
        positions.push_back(*one);
        free.erase(one);
    }
    if (std::ssize(positions) < count)
        Log::Error("V roomce neni dost mista pro tolik projektilu", CurrentBattle::Grid());
    return positions;
}

std::array<Vec3, 4> BossFloor::Corners(float inside) {
    Vec3 low = Grid().LeftBottomPosition(), high = low + Grid().GridSize().GetVector3();
    float left = low.x + inside, right = high.x - inside, near = low.z + inside, far = high.z - inside;
    // In order around the room, so that neighbouring entries share a wall, as do the last and the
    // first.
    return {Vec3{left, 0, near}, Vec3{left, 0, far}, Vec3{right, 0, far}, Vec3{right, 0, near}};
}

BossFloor::SVisibleArea BossFloor::VisibleArea() {
    // One unit is cut from each side: a room 20 wide leaves a band of 18.
    constexpr Vec3 edge{1, 1, 1};
    return {Grid().LeftBottomPosition() + edge, Grid().RightTopPosition() - edge};
}
