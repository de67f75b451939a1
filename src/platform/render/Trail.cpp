/*
 * Records the object's path as knots with their time and draws a ribbon through them. Late updates
 * drop expired knots before adding a new one at the end, so the list stays sorted from oldest to
 * newest.
 */
#include "platform/render/Trail.h"
#include "platform/render/Ribbon.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"

DESCRIBE(Trail, Renderer)
    FIELDS(time, width, color)
END

// At most one knot per frame, at up to 120 frames per second: moving doesn't allocate.
void Trail::OnCreate() { knots.reserve(static_cast<size_t>(std::max(time, 0.0f) * 120) + 1); }

void Trail::OnDisable() {
    // Otherwise the ribbon could stretch from the old place when the object is enabled elsewhere.
    Clear();
    Renderer::OnDisable();
}

void Trail::OnLateUpdate() {
    constexpr float step = 0.15f; // distance between two knots
    const double now = Time::SinceStart();
    std::erase_if(knots, [&](const Knot& knot) { return now - knot.born > time; });
    if (knots.empty() || SqrLength(knots.back().position - Position()) > step * step)
        knots.push_back({Position(), now});
}

void Trail::Collect(DrawList& list) {
    if (knots.empty())
        return;
    const double now = Time::SinceStart();
    // One more point than knots, for the object's current position.
    Ribbon ribbon(list, knots.size() + 1, Position(), GetMaterial(), &Values());
    for (const Knot& knot : knots) {
        // With a time of 0.5, a knot 0.125 seconds old keeps 0.75 of width and alpha.
        float left = time > 0 ? Clamp01(1 - static_cast<float>(now - knot.born) / time) : 0;
        ribbon.Add(knot.position, width * left, {color.r, color.g, color.b, color.a * left});
    }
    ribbon.Add(Position(), width, color);
}
