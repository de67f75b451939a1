#pragma once
#include "platform/render/Renderer.h"

// A ribbon through points that faces the camera or, if it is flat, lies on the floor.
class Line : public Renderer {
    DESCRIBED(Line)

public:
    void SetInWorld(bool on) { inWorld = on; }
    float Width() const { return width; }
    Color GetColor() const { return color; }
    void SetColor(Color newColor) { color = newColor; }

    int Count() const { return static_cast<int>(points.size()); }
    void SetCount(int count) { points.resize(static_cast<size_t>(std::max(count, 0))); }
    Vec3 Point(int index) const;
    void SetPoint(int index, Vec3 point);
    void AddPoint(Vec3 point) { points.push_back(point); }
    void Clear() { points.clear(); }

    void Collect(DrawList& list) override;

private:
    // authored
    bool inWorld = true;
    bool isFlat = false;
    float width = 0.14f;
    Color color = Color::white;
    std::vector<Vec3> points;
};
