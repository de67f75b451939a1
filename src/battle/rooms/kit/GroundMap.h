#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <vector>

// What lies on a room's floor, in tiles of two units as one sees them from above, the far row first: s sand, i ice,
// w water or lava, anything else plain. Tiles have their middles at x = -11, -9 ... and z = 0, 2 ...
class GroundMap {
public:
    GroundMap(const std::vector<std::string>& written, bool isMirrored); // "7 ..ii........" are seven such lines

    bool IsEmpty() const { return lines.empty(); }
    bool Covers(float depth) const;
    const std::vector<std::string>& Lines() const { return lines; }
    char At(Vec3 place) const;
    bool IsDry(Vec3 place, float around) const;
    std::vector<Rect> Waters() const; // x, z, width, depth; tiles that lie together are one

    static constexpr float tile = 2, width = 24;

private:
    std::vector<std::string> lines;
};
