/*
 * Keeps debug lines in a shared list until their time is up and draws each as a ribbon of two
 * points.
 */
#include "platform/render/DebugLines.h"
#include "platform/render/Ribbon.h"
#include "platform/scene/Time.h"

struct DebugLine {
    Vec3 a, b;
    Color color;
    double until;
    int frame;
};
static std::vector<DebugLine> lines;

void DebugLines::Add(Vec3 a, Vec3 b, Color color, float seconds) {
    lines.push_back({a, b, color, Time::SinceStart() + seconds, Time::Frame()});
}

void DebugLines::Collect(DrawList& list) {
    // The frame check keeps a line of 0 seconds for the rest of its frame, so that several cameras
    // can draw it.
    std::erase_if(lines,
                  [](const DebugLine& line) { return line.until < Time::SinceStart() && line.frame != Time::Frame(); });
    // Moves lines towards the camera at the same size on the screen, so that figures don't hide them.
    constexpr float scale = 0.1f, width = 0.06f;
    // A point 20 units away moves to 2 on the same line of sight.
    auto inFront = [eye = list.View().eye](Vec3 point) { return eye + (point - eye) * scale; };
    for (const DebugLine& line : lines) {
        Ribbon ribbon(list, 2, inFront(line.a));
        ribbon.Add(inFront(line.a), width * scale, line.color);
        ribbon.Add(inFront(line.b), width * scale, line.color);
    }
}
