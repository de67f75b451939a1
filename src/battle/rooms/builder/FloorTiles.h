#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <vector>

// The floor of a room in tiles of two units, seen from above, far row first: s sand, i ice, w water or lava, anything
// else plain. Tile centres are at x = -11, -9 ... and z = 0, 2 ...
class FloorTiles {
public:
    FloorTiles(const std::vector<std::string>& written, bool isMirrored); // "7 ..ii........" repeats the line 7 times

    bool IsEmpty() const { return lines.empty(); }
    bool Covers(float depth) const;
    const std::vector<std::string>& Lines() const { return lines; }
    char At(Vec3 position) const;
    bool IsDry(Vec3 position, float around) const;
    std::vector<Rect> WaterRects() const; // x, z, width, depth; adjacent tiles are joined

    static constexpr float tile = 2, width = 24;

private:
    std::vector<std::string> lines;
};
