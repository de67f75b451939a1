#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/Surface.h"
#include "platform/physics/Body.h"
#include "platform/physics/Collider.h"
#include "platform/physics/Walker.h"
#include <recastnavigation/Recast.h>

namespace {
constexpr float cell = 0.1f;
constexpr float cellHeight = 0.1f;

// Solids as triangles; seen from outside their corners follow each other so that the normal points outwards.
struct Triangles {
    std::vector<Vec3> points;
    std::vector<int> corners;

    void AddRing(std::span<const Vec3> lower, std::span<const Vec3> upper) {
        int start = static_cast<int>(points.size()), count = static_cast<int>(lower.size());
        points.insert(points.end(), lower.begin(), lower.end());
        points.insert(points.end(), upper.begin(), upper.end());
        for (int i = 0; i < count; ++i) {
            int next = (i + 1) % count;
            Add(start + i, start + count + next, start + next);
            Add(start + i, start + count + i, start + count + next);
            if (i > 0 && next > 0) {
                Add(start, start + i, start + next);
                Add(start + count, start + count + next, start + count + i);
            }
        }
    }
    void Add(int a, int b, int c) { corners.insert(corners.end(), {a, b, c}); }
};

// Round solids become upright ones with eight sides.
void AddShape(Triangles& triangles, const Shape& shape, const Mat4& toRoom) {
    constexpr size_t most = 8;
    size_t sides = shape.coat > 0 ? most : 4;
    Vec3 lower[most], upper[most];
    float tall = shape.half.y + shape.coat;
    for (size_t i = 0; i < sides; ++i) {
        float turn = 2 * pi * (static_cast<float>(i) + 0.5f) / static_cast<float>(sides);
        float x = std::cos(turn), z = std::sin(turn);
        Vec3 side = shape.coat > 0 ? shape.axes[0] * (x * shape.coat) + shape.axes[2] * (z * shape.coat)
                                   : shape.axes[0] * std::copysign(shape.half.x, x) +
                                         shape.axes[2] * std::copysign(shape.half.z, z);
        lower[i] = toRoom.Point(shape.center + side - shape.axes[1] * tall);
        upper[i] = toRoom.Point(shape.center + side + shape.axes[1] * tall);
    }
    triangles.AddRing(std::span(lower, sides), std::span(upper, sides));
}

bool Moves(const Collider& collider) {
    return collider.InParents<Body>(true) || collider.InParents<Walker>(true) || collider.InParents<NavAgent>(true);
}

template <class T, void (*Free)(T*)> struct Freed {
    void operator()(T* made) const { Free(made); }
};
template <class T, void (*Free)(T*)> using Held = std::unique_ptr<T, Freed<T, Free>>;
} // namespace

bool NavMesh::Bake() {
    corners.clear();
    polygons.clear();
    isStale = true;

    Triangles open, closed;
    std::vector<Shape> grounds;
    Mat4 toRoom = GetTransform().ToLocal();
    for (Collider* collider : AllInChildren<Collider>()) {
        int layer = collider->GetObject().Layer();
        if (!collider->IsEnabled() || Moves(*collider) || !(ground | obstacles).Has(layer))
            continue;
        Shape shape = collider->GetShape();
        AddShape(ground.Has(layer) ? open : closed, shape, toRoom);
        if (ground.Has(layer))
            grounds.push_back(shape);
    }
    if (floor.width > 0 && floor.height > 0) {
        Shape flat;
        flat.center = {floor.Center().x, -0.5f, floor.Center().y};
        flat.half = {floor.width / 2, 0.5f, floor.height / 2};
        AddShape(open, flat, {});
    }
    if (open.points.empty())
        return false;

    rcContext context(false);
    Vec3 low = open.points[0], high = low;
    for (const Vec3& point : open.points)
        for (int axis = 0; axis < 3; ++axis) {
            low[axis] = std::min(low[axis], point[axis]);
            high[axis] = std::max(high[axis], point[axis]);
        }
    high.y += height + cellHeight;
    int width = 0, depth = 0;
    rcCalcGridSize(&low.x, &high.x, cell, &width, &depth);
    int walkHeight = static_cast<int>(std::ceil(height / cellHeight));
    int walkClimb = static_cast<int>(climb / cellHeight);
    int walkRadius = static_cast<int>(std::ceil(radius / cell));

    Held<rcHeightfield, rcFreeHeightField> field(rcAllocHeightfield());
    if (!rcCreateHeightfield(&context, *field, width, depth, &low.x, &high.x, cell, cellHeight))
        return false;
    auto fill = [&](const Triangles& triangles, bool isOpen) {
        int count = static_cast<int>(triangles.corners.size() / 3);
        std::vector<uint8_t> areas(static_cast<size_t>(count), RC_NULL_AREA);
        if (count == 0)
            return;
        if (isOpen)
            rcMarkWalkableTriangles(&context, slope, &triangles.points[0].x, static_cast<int>(triangles.points.size()),
                                    triangles.corners.data(), count, areas.data());
        rcRasterizeTriangles(&context, &triangles.points[0].x, static_cast<int>(triangles.points.size()),
                             triangles.corners.data(), areas.data(), count, *field, walkClimb);
    };
    fill(open, true);
    fill(closed, false);
    rcFilterLedgeSpans(&context, walkHeight, walkClimb, *field);
    rcFilterWalkableLowHeightSpans(&context, walkHeight, *field);

    Held<rcCompactHeightfield, rcFreeCompactHeightfield> compact(rcAllocCompactHeightfield());
    Held<rcContourSet, rcFreeContourSet> outlines(rcAllocContourSet());
    Held<rcPolyMesh, rcFreePolyMesh> mesh(rcAllocPolyMesh());
    if (!rcBuildCompactHeightfield(&context, walkHeight, walkClimb, *field, *compact) ||
        !rcErodeWalkableArea(&context, walkRadius, *compact) || !rcBuildDistanceField(&context, *compact) ||
        !rcBuildRegions(&context, *compact, 0, 20, 400) ||
        !rcBuildContours(&context, *compact, 1.3f, static_cast<int>(12 / cell), *outlines) ||
        !rcBuildPolyMesh(&context, *outlines, Surface::mostCorners, *mesh) || mesh->npolys == 0)
        return false;

    Mat4 toWorld = GetTransform().ToWorld();
    for (int i = 0; i < mesh->nverts; ++i) {
        const uint16_t* v = mesh->verts + i * 3;
        Vec3 corner{low.x + v[0] * cell, low.y + v[1] * cellHeight, low.z + v[2] * cell};
        // The grid is coarse; the true ground lies close to it.
        Vec3 above = toWorld.Point(corner + Vec3{0, climb + cellHeight, 0});
        Vec3 down = toWorld.Direction({0, -2 * (climb + cellHeight), 0});
        float nearest = floor.Contains({corner.x, corner.z}) ? 0.5f + corner.y / (2 * (climb + cellHeight)) : 1;
        for (const Shape& shape : grounds)
            if (auto touch = Enter(shape, above, down))
                nearest = std::min(nearest, touch->fraction);
        if (nearest > 0 && nearest < 1)
            corner.y += (climb + cellHeight) * (1 - 2 * nearest);
        corners.push_back(corner);
    }
    for (int i = 0; i < mesh->npolys; ++i)
        for (int j = 0; j < mesh->nvp; ++j) {
            uint16_t corner = mesh->polys[i * mesh->nvp * 2 + j];
            polygons.push_back(corner == RC_MESH_NULL_IDX ? -1 : corner);
        }
    return true;
}
