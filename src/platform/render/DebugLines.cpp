#include "platform/render/DebugLines.h"
#include "platform/render/Band.h"
#include "platform/scene/Time.h"

struct DebugLine {
    Vec3 a, b;
    Color color;
    float until;
    int frame;
};
static std::vector<DebugLine> lines;

void DebugLines::Add(Vec3 a, Vec3 b, Color color, float seconds) {
    lines.push_back({a, b, color, Time::SinceStart() + seconds, Time::Frame()});
}

void DebugLines::Collect(DrawList& list) {
    std::erase_if(lines,
                  [](const DebugLine& line) { return line.until < Time::SinceStart() && line.frame != Time::Frame(); });
    for (const DebugLine& line : lines) {
        Band band(list, 2, line.a);
        band.Add(line.a, 0.06f, line.color);
        band.Add(line.b, 0.06f, line.color);
    }
}
