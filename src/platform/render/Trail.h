/*
 * Declares a ribbon whose state is a list of knots: late updates change it, Collect just reads it.
 */
#pragma once
#include "platform/render/Renderer.h"

// A ribbon behind a moving object that disappears after a while.
class Trail : public Renderer {
    DESCRIBED(Trail)

public:
    float Time() const { return time; }
    // A longer time than at OnCreate may need more knots than were reserved; the list then
    // allocates while moving.
    void SetTime(float seconds) { time = seconds; }
    float Width() const { return width; }
    void SetWidth(float newWidth) { width = newWidth; }
    void SetColor(Color newColor) { color = newColor; }
    void Clear() { knots.clear(); }

    void Collect(DrawList& list) override;

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    // authored
    float time = 0.5f;
    float width = 0.3f;
    Color color = Color::white;

    struct Knot {
        Vec3 position;
        double born;
    };
    // Oldest first.
    std::vector<Knot> knots;
};
