/*
 * Looks for a gap by walking over a grid of positions twice from the entrance, once with the
 * hero's radius and once with that of the enemies. A cell is a safe spot if the hero's walk
 * reaches it and no cell reached by the enemies' walk is within their reach. Both walks need the
 * same grid, as their results are compared cell by cell.
 */
#include "battle/rooms/builder/SafeSpot.h"
#include <algorithm>

constexpr float cellSize = 0.25f;
constexpr float heroRadius = 0.4f, enemyRadius = 0.7f; // the latter as in the room's NavMesh
constexpr float enemyReach = 2.25f;                    // from its centre to the hero's

// Whether a circle of radius `distance` overlaps the area; merely touching it doesn't count. The
// offset is turned into the area's own axes, where the distance to a rectangle is simple. For a
// size of 4 x 2 and an offset of (2.3, 1.3), 0.3 remains on each axis, so 0.42 in all: free for
// the hero with 0.4, blocked for an enemy with 0.7.
static bool IsWithin(const BlockedFloor& area, Vec2 position, float distance) {
    const Vec2 offset = position - area.center;
    if (Length(offset) >= Length(area.size) / 2 + distance) // most are that far away: skip the slow rotation
        return false;
    const Vec3 inside = RotateY({offset.x, 0, offset.y}, -area.turn);
    return Length(Vec2{std::max(0.0f, std::abs(inside.x) - area.size.x / 2),
                       std::max(0.0f, std::abs(inside.z) - area.size.y / 2)}) < distance;
}

std::optional<Vec2> FindSafeSpot(const Rect& floor, const std::vector<BlockedFloor>& blocked, Vec2 entrance) {
    // One more than the number of steps, to include both edges: 10 units give 41 positions.
    const int width = Floor(floor.width / cellSize) + 1, depth = Floor(floor.height / cellSize) + 1;
    auto positionOf = [&](int x, int z) {
        return Vec2{floor.x + cellSize * static_cast<float>(x), floor.y + cellSize * static_cast<float>(z)};
    };
    auto indexOf = [&](int x, int z) { return static_cast<size_t>(z * width + x); };
    auto fits = [&](Vec2 position, float radius) {
        return position.x >= floor.x + radius && position.x <= floor.x + floor.width - radius &&
               position.y >= floor.y + radius && position.y <= floor.y + floor.height - radius &&
               std::ranges::none_of(blocked,
                                    [&](const BlockedFloor& area) { return IsWithin(area, position, radius); });
    };
    struct SCell {
        int x, z;
    };
    // Flood fill with a stack. If the radius doesn't fit at the entrance's cell, nothing is
    // reached, so the entrance needs room for the wider one too.
    auto walk = [&](float radius) {
        std::vector<bool> reached(indexOf(0, depth));
        std::vector<SCell> next{{Floor((entrance.x - floor.x) / cellSize), Floor((entrance.y - floor.y) / cellSize)}};
        while (!next.empty()) {
            const auto [x, z] = next.back();
            next.pop_back();
            // The bounds come first because they protect the index, and `fits` last because it
            // goes through the blocked areas.
            if (x < 0 || z < 0 || x >= width || z >= depth || reached[indexOf(x, z)] || !fits(positionOf(x, z), radius))
                continue;
            reached[indexOf(x, z)] = true;
            next.insert(next.end(), {{x - 1, z}, {x + 1, z}, {x, z - 1}, {x, z + 1}});
        }
        return reached;
    };
    const std::vector<bool> hero = walk(heroRadius), enemies = walk(enemyRadius);
    // Searches a square of 9 cells to each side, cut off at the grid's edges, and then compares
    // the real distance. Obstacles in between don't matter.
    auto isAttackable = [&](int x, int z) {
        const int around = Floor(enemyReach / cellSize);
        for (int i = std::max(0, x - around); i <= std::min(width - 1, x + around); i++)
            for (int j = std::max(0, z - around); j <= std::min(depth - 1, z + around); j++)
                if (enemies[indexOf(i, j)] && Length(positionOf(i, j) - positionOf(x, z)) <= enemyReach)
                    return true;
        return false;
    };
    // Gives the first such cell by rows, not the middle of the gap. The test of the cell itself
    // just saves the search around it.
    for (int z = 0; z < depth; z++)
        for (int x = 0; x < width; x++)
            if (hero[indexOf(x, z)] && !enemies[indexOf(x, z)] && !isAttackable(x, z))
                return positionOf(x, z);
    return {};
}
