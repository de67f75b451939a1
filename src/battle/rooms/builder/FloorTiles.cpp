/*
 * Expands the written rows of a floor into one string per row of tiles, then answers what lies at
 * a position and joins water into rectangles.
 */
#include "battle/rooms/builder/FloorTiles.h"
#include "platform/text/Text.h"
#include <algorithm>

FloorTiles::FloorTiles(const std::vector<std::string>& written, bool isMirrored) {
    for (const std::string& one : written) {
        // Without a space, gap + 1 wraps to 0 and the whole text is the row.
        size_t gap = one.find(' ');
        int count = gap == std::string::npos ? 1 : ParseInt(std::string_view(one).substr(0, gap)).value_or(1);
        std::string line = one.substr(gap + 1);
        if (isMirrored)
            std::ranges::reverse(line);
        lines.insert(lines.end(), static_cast<size_t>(std::max(1, count)), line);
    }
}

bool FloorTiles::Covers(float depth) const {
    return lines.size() == static_cast<size_t>(depth / tile) && std::ranges::all_of(lines, [](const std::string& line) {
               return line.size() == static_cast<size_t>(width / tile);
           });
}

char FloorTiles::At(Vec3 position) const {
    // Half a tile is added because row 0 is centred on z = 0. Position -11, 2 gives column 0 and
    // the last line but one.
    float x = std::floor((position.x + width / 2) / tile), z = std::floor(position.z / tile + 0.5f);
    if (x < 0 || z < 0 || x >= width / tile || z >= static_cast<float>(lines.size()))
        return '.';
    return lines[lines.size() - 1 - static_cast<size_t>(z)][static_cast<size_t>(x)];
}

bool FloorTiles::IsDry(Vec3 position, float around) const {
    // Tests the centre and four points around it, but not the diagonals.
    for (Vec3 side : {Vec3{}, Vec3{around, 0, 0}, Vec3{-around, 0, 0}, Vec3{0, 0, around}, Vec3{0, 0, -around}})
        if (At(position + side) == 'w')
            return false;
    return true;
}

std::vector<Rect> FloorTiles::WaterRects() const {
    std::vector<Rect> waters;
    std::vector<std::string> left = lines;
    for (size_t line = 0; line < left.size(); line++)
        for (size_t x; (x = left[line].find('w')) != std::string::npos;) {
            size_t end = std::min(left[line].find_first_not_of('w', x), left[line].size()), last = line;
            const std::string run(end - x, 'w'), dry(end - x, '.');
            for (; last < left.size() && left[last].compare(x, run.size(), run) == 0; last++)
                left[last].replace(x, dry.size(), dry);
            waters.push_back({tile * static_cast<float>(x) - width / 2,
                              tile * (static_cast<float>(left.size() - last) - 0.5f),
                              tile * static_cast<float>(end - x), tile * static_cast<float>(last - line)});
        }
    return waters;
}
