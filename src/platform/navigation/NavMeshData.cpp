/*
 * Makes polygons from collider shapes with Recast, and packs both for the build. The shapes become
 * triangles, which are drawn into a grid of cells; the grid is filtered, shrunk by the agent's
 * radius, split into regions and traced into polygons. Since the grid is coarse, each corner is
 * finally moved back to the height of the real shapes. Any failing step gives an empty mesh, the
 * same as having no ground.
 */
#include "platform/navigation/NavMeshData.h"
#include "platform/content/ByteReader.h"
#include "platform/navigation/NavSurface.h"
#include <memory>
#include <recastnavigation/Recast.h>

namespace {
constexpr float cell = 0.1f; // size of a grid cell

// The size of agents in cells.
struct AgentSize {
    int radius, height, climb;
    float slope;
};

template <auto Free> struct Deleter {
    void operator()(auto* made) const { Free(made); }
};
template <class T, auto Free> using Owned = std::unique_ptr<T, Deleter<Free>>;
using Mesh = Owned<rcPolyMesh, rcFreePolyMesh>;

// Shapes as triangles whose normals point outwards.
class Triangles {
public:
    // Capsules become prisms with eight sides.
    void Add(const Shape& shape) {
        // Each side adds a low and a high point, so from `start` on even offsets are at the bottom
        // and odd ones at the top. Fill and Close rely on this layout or the indices made from it.
        int start = static_cast<int>(points.size()), sides = shape.margin > 0 ? 8 : 4;
        solids.emplace_back(start, sides);
        Vec3 up = shape.axes[1] * (shape.half.y + shape.margin);
        for (int i = 0; i < sides; ++i) {
            // The half step puts the four turns of a box at 45, 135, 225 and 315 degrees. Cosine
            // and sine then have the signs of its four corners, and copysign needs only these.
            float turn = 2 * pi * (static_cast<float>(i) + 0.5f) / static_cast<float>(sides);
            Vec2 side{std::cos(turn), std::sin(turn)};
            side = shape.margin > 0 ? side * shape.margin
                                    : Vec2{std::copysign(shape.half.x, side.x), std::copysign(shape.half.z, side.y)};
            Vec3 middle = shape.center + shape.axes[0] * side.x + shape.axes[2] * side.y;
            points.push_back(middle - up);
            points.push_back(middle + up);
        }
        // Each side is two triangles. The caps are fans around the first point, so the first and
        // the last side add nothing to them: a box gets 8 + 4 triangles, a prism 16 + 12.
        for (int i = 0; i < sides; ++i) {
            int low = start + i * 2, next = start + (i + 1) % sides * 2;
            corners.insert(corners.end(), {low, next + 1, next, low, low + 1, next + 1});
            if (i > 0 && i < sides - 1)
                corners.insert(corners.end(), {start, low, next, start + 1, next + 1, low + 1});
        }
    }

    void Fill(rcContext& context, rcHeightfield& field, bool isOpen, const AgentSize& agent) const {
        int count = static_cast<int>(corners.size() / 3), pointCount = static_cast<int>(points.size());
        if (count == 0)
            return;
        // Triangles start as not walkable, and only those of open ground that are flat enough are
        // marked. Obstacles keep the null area, so nobody walks on top of them by their own
        // triangles.
        std::vector<uint8_t> areas(static_cast<size_t>(count), RC_NULL_AREA);
        if (isOpen)
            rcMarkWalkableTriangles(&context, agent.slope, &points[0].x, pointCount, corners.data(), count,
                                    areas.data());
        rcRasterizeTriangles(&context, &points[0].x, pointCount, corners.data(), areas.data(), count, field,
                             agent.climb);
    }

    // The grid contains only the surfaces of solids. Mark the floor inside them as blocked, too.
    void Close(rcContext& context, rcCompactHeightfield& field, float climb) const {
        // Blocks the cells above the solid's footprint, from a climb below its first low point up
        // to the high point paired with it.
        for (auto [start, sides] : solids) {
            std::vector<Vec3> foot;
            for (int i = 0; i < sides; ++i)
                foot.push_back(points[static_cast<size_t>(start + i * 2)]);
            rcMarkConvexPolyArea(&context, &foot[0].x, sides, foot[0].y - climb,
                                 points[static_cast<size_t>(start + 1)].y, RC_NULL_AREA, field);
        }
    }

    std::vector<Vec3> points;
    std::vector<int> corners;
    std::vector<std::pair<int, int>> solids; // the index of the first point, and the number of sides
};

// The walkable ground, without its edges and the area of obstacles. `low` becomes the origin of the mesh's coordinates.
Mesh BuildMesh(const Triangles& open, const Triangles& closed, const AgentSize& agent, Vec3& low) {
    // The bounds come from the ground alone, which must have at least one point; Of returns early
    // without ground. Parts of obstacles outside them are left out of the grid.
    Vec3 high = low = open.points[0];
    for (const Vec3& point : open.points)
        for (int axis = 0; axis < 3; ++axis) {
            low[axis] = std::min(low[axis], point[axis]);
            high[axis] = std::max(high[axis], point[axis]);
        }
    // Room for an agent above the highest ground, or obstacles standing there would be cut off. An
    // agent of 20 cells adds 21 * 0.1 = 2.1.
    high.y += static_cast<float>(agent.height + 1) * cell;
    int width = 0, depth = 0;
    rcCalcGridSize(&low.x, &high.x, cell, &width, &depth);

    rcContext context(false);
    Owned<rcHeightfield, rcFreeHeightField> field(rcAllocHeightfield());
    if (!rcCreateHeightfield(&context, *field, width, depth, &low.x, &high.x, cell, cell))
        return nullptr;
    open.Fill(context, *field, true, agent);
    closed.Fill(context, *field, false, agent);
    // The filters compare neighbouring spans and the space above them, so ground and obstacles
    // must both be in the grid by now.
    rcFilterLedgeSpans(&context, agent.height, agent.climb, *field);
    rcFilterWalkableLowHeightSpans(&context, agent.height, *field);

    // A cell covers 0.01 square units: separate areas below 0.2 are dropped, and regions below 4
    // are merged into neighbours where possible.
    constexpr int smallestIsland = 20, smallestRegion = 400; // in cells
    constexpr float roundness = 1.3f;
    constexpr int longestEdge = static_cast<int>(12 / cell);
    Owned<rcCompactHeightfield, rcFreeCompactHeightfield> compact(rcAllocCompactHeightfield());
    Owned<rcContourSet, rcFreeContourSet> outlines(rcAllocContourSet());
    Mesh mesh(rcAllocPolyMesh());
    if (!rcBuildCompactHeightfield(&context, agent.height, agent.climb, *field, *compact))
        return nullptr;
    // This comes before the erosion, so that the mesh keeps the agent's radius from these blocked
    // cells as well.
    closed.Close(context, *compact, static_cast<float>(agent.climb) * cell);
    // Each step reads what the one before it made, and the chain stops at the first failure.
    bool isMade = rcErodeWalkableArea(&context, agent.radius, *compact) && rcBuildDistanceField(&context, *compact) &&
                  rcBuildRegions(&context, *compact, 0, smallestIsland, smallestRegion) &&
                  rcBuildContours(&context, *compact, roundness, longestEdge, *outlines) &&
                  rcBuildPolyMesh(&context, *outlines, NavSurface::mostCorners, *mesh);
    return isMade && mesh->npolys > 0 ? std::move(mesh) : nullptr;
}

// Moves a corner from the coarse grid to the exact height of the ground.
Vec3 SnapToGround(const Vec3& point, const std::vector<Shape>& ground, float within) {
    // The ray starts `within` above the point and ends as far below it. With 0.4 it is 0.8 long,
    // so a hit at a fraction of 0.25 lies 0.2 above the point. The smallest fraction is the
    // highest surface; without a hit the point stays.
    Vec3 above = point + Vec3{0, within, 0}, ray{0, -2 * within, 0};
    float fraction = 1;
    for (const Shape& shape : ground)
        if (auto touch = Enter(shape, above, ray))
            fraction = std::min(fraction, touch->fraction);
    return fraction < 1 ? above + ray * fraction : point;
}

// The number of items comes first, so that TakeAll knows where the list ends.
template <class T> void PutAll(Bytes& to, const std::vector<T>& list) {
    PutNumber(to, static_cast<uint32_t>(list.size()));
    for (const T& one : list)
        PutNumber(to, one);
}
template <class T> std::vector<T> TakeAll(ByteReader& from) {
    std::vector<T> list(from.Count(sizeof(T)));
    for (T& one : list)
        one = from.Get<T>();
    return list;
}
} // namespace

NavMeshData NavMeshData::Of(const NavMeshInput& input) {
    if (input.ground.empty())
        return {};
    Triangles open, closed;
    for (const Shape& shape : input.ground)
        open.Add(shape);
    for (const Shape& shape : input.obstacles)
        closed.Add(shape);
    // Radius and height are rounded up and climb is rounded down, so the grid never promises more
    // than the agent can do: a radius of 0.45 becomes 5 cells, a climb of 0.35 becomes 3.
    AgentSize agent{static_cast<int>(std::ceil(input.radius / cell)), static_cast<int>(std::ceil(input.height / cell)),
                    static_cast<int>(input.climb / cell), input.slope};
    Vec3 low;
    Mesh mesh = BuildMesh(open, closed, agent, low);
    if (!mesh)
        return {};
    NavMeshData made;
    for (int i = 0; i < mesh->nverts; ++i) {
        const uint16_t* at = mesh->verts + i * 3;
        // Recast counts corners in cells from `low`; 35 means 3.5 units. Cells are as high as they
        // are wide, so one factor does for all axes.
        Vec3 corner =
            low + Vec3{static_cast<float>(at[0]), static_cast<float>(at[1]), static_cast<float>(at[2])} * cell;
        made.corners.push_back(SnapToGround(corner, input.ground, input.climb + cell));
    }
    for (int i = 0; i < mesh->npolys; ++i)
        for (int j = 0; j < mesh->nvp; ++j) {
            // A polygon takes twice `nvp` entries, first its corners, then its neighbours. Only
            // the corners are kept, since NavSurface finds the neighbours again.
            uint16_t corner = mesh->polys[i * mesh->nvp * 2 + j];
            made.polygons.push_back(corner == RC_MESH_NULL_IDX ? -1 : corner);
        }
    return made;
}

// OnBuild passes these bytes to the cache as the input of the mesh, so every value that changes
// the result belongs in here.
Bytes NavMeshInput::Pack() const {
    Bytes packed;
    PutAll(packed, ground);
    PutAll(packed, obstacles);
    for (float measure : {radius, height, climb, slope})
        PutNumber(packed, measure);
    return packed;
}

Bytes NavMeshData::Pack() const {
    Bytes packed;
    PutAll(packed, corners);
    PutAll(packed, polygons);
    return packed;
}

// Reads the lists in the order in which Pack writes them.
NavMeshData NavMeshData::Unpack(std::span<const uint8_t> packed) {
    ByteReader rest(packed);
    NavMeshData mesh;
    mesh.corners = TakeAll<Vec3>(rest);
    mesh.polygons = TakeAll<int>(rest);
    return mesh;
}
