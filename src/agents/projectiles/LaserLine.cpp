/*
 * Sets both ends and passes the length to the line's own material, so other lines keep theirs.
 */
#include "agents/projectiles/LaserLine.h"
#include "platform/render/Line.h"

void LaserLine::Draw(Line& line, Vec3 from, Vec3 to) {
    constexpr int length = Hash("_Length");
    line.SetCount(2);
    line.SetPoint(0, from);
    line.SetPoint(1, to);
    line.OwnMaterial()->Set(length, Distance(from, to));
}
