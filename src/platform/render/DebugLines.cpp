#include "platform/render/DebugLines.h"
#include "platform/render/Ribbon.h"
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
    // Nearer to the eye than all else, and as large as before: a figure doesn't hide its own bones.
    constexpr float nearer = 0.1f, width = 0.06f;
    auto over = [eye = list.View().eye](Vec3 place) { return eye + (place - eye) * nearer; };
    for (const DebugLine& line : lines) {
        Ribbon ribbon(list, 2, over(line.a));
        ribbon.Add(over(line.a), width * nearer, line.color);
        ribbon.Add(over(line.b), width * nearer, line.color);
    }
}
