#pragma once
#include "platform/render/DrawList.h"

// Builds a strip of quads through points, each facing the camera.
class Ribbon {
public:
    bool isFlat = false; // faces up instead

    Ribbon(DrawList& list, size_t points, const Vec3& center, const Material* material = nullptr,
           const ValueBlock* values = nullptr);
    void Add(const Vec3& point, float width, const Color& color);

private:
    std::span<SoftVertex> corners;
    Vec3 eye;
    size_t count = 0, points;
    Vec3 lastPoint, lastSide;
    float width = 0;
    Color32 color;
};
