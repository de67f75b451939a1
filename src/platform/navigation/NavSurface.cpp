/*
 * Wraps a Detour mesh with a single tile and its query object. Of checks the polygons, rounds
 * their corners to 16-bit steps, links neighbours and hands everything to Detour; it returns null
 * as soon as a step fails. Queries then work on a Location, a polygon with a point on it: Nearest
 * finds one, Find leads from one to another through polygons, Corners turns these into points, and
 * Slide moves a Location along the ground.
 */
#include "platform/navigation/NavSurface.h"
#include <map>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>

namespace {
// Locations and paths keep polygon references as uint32_t, which a Detour built with 64-bit
// references would break.
static_assert(sizeof(dtPolyRef) == sizeof(uint32_t));
constexpr int longest = 256;   // largest number of polygons or corners in a path
constexpr float grain = 0.01f; // corners are rounded to this precision
// Marks unused corners and edges without a neighbour, so real indices must stay below it.
constexpr uint16_t none = 0xffff;

// All surfaces share this buffer: a Find on any of them overwrites the route returned before.
uint32_t pathPolygons[longest];

// Adds the neighbours: each polygon has its corners, then the polygon behind each edge. Empty for invalid input.
std::vector<uint16_t> Link(std::span<const int> polygons, size_t cornerCount) {
    constexpr size_t most = NavSurface::mostCorners;
    // The result has twelve entries per polygon where the input has six. Polygon 1 starts at 6 in
    // the input and at 12 here, and its first edge has its neighbour at 18.
    std::vector<uint16_t> shapes(polygons.size() * 2, none);
    std::map<std::pair<int, int>, size_t> edges;
    for (size_t i = 0; i < polygons.size(); i += most) {
        auto own = polygons.subspan(i, most);
        own = own.first(static_cast<size_t>(std::ranges::find(own, -1) - own.begin()));
        if (own.size() < 3)
            return {};
        for (size_t j = 0; j < own.size(); ++j) {
            if (own[j] < 0 || static_cast<size_t>(own[j]) >= cornerCount)
                return {};
            size_t index = i * 2 + j;
            shapes[index] = static_cast<uint16_t>(own[j]);
            edges[{own[j], own[(j + 1) % own.size()]}] = index + most;
        }
    }
    // Two polygons with the same winding run along a shared edge in opposite directions, so the
    // neighbour is found under the reversed pair. Its entry gives the polygon: 18 / 12 = 1. Edges
    // without a partner keep `none` and are the border of the mesh.
    for (auto& [edge, index] : edges)
        if (auto other = edges.find({edge.second, edge.first}); other != edges.end())
            shapes[index] = static_cast<uint16_t>(other->second / (most * 2));
    return shapes;
}
} // namespace

NavSurface::NavSurface() : mesh(dtAllocNavMesh(), dtFreeNavMesh), query(dtAllocNavMeshQuery(), dtFreeNavMeshQuery) {}
NavSurface::~NavSurface() = default;

std::unique_ptr<NavSurface> NavSurface::Of(std::span<const Vec3> corners, std::span<const int> polygons, float climb) {
    size_t count = polygons.size() / mostCorners;
    if (corners.size() < 3 || corners.size() >= none || count == 0 || count >= none ||
        polygons.size() % mostCorners != 0)
        return nullptr;
    Vec3 low = corners[0], high = corners[0];
    for (const Vec3& corner : corners)
        for (int axis = 0; axis < 3; ++axis) {
            low[axis] = std::min(low[axis], corner[axis]);
            high[axis] = std::max(high[axis], corner[axis]);
        }
    // Rounded coordinates must fit into 16 bits, which limits each axis to 0.01 * 65535 = 655.35
    // units.
    for (int axis = 0; axis < 3; ++axis)
        if (!(high[axis] - low[axis] < grain * none))
            return nullptr;

    std::vector<uint16_t> points;
    // Corners are counted in grains from the lowest one: 2.5 units away from it becomes 250.
    for (const Vec3& corner : corners)
        for (int axis = 0; axis < 3; ++axis)
            points.push_back(static_cast<uint16_t>(std::lround((corner[axis] - low[axis]) / grain)));

    std::vector<uint16_t> shapes = Link(polygons, corners.size());
    if (shapes.empty())
        return nullptr;
    // The default filter of Detour accepts polygons with any flag set, so with 0 they would never
    // be found. All have area 0, which is the lowest bit in the `areas` of a query.
    std::vector<uint16_t> flags(count, 1);
    std::vector<uint8_t> areas(count, 0);
    dtNavMeshCreateParams params{};
    params.verts = points.data();
    params.vertCount = static_cast<int>(corners.size());
    params.polys = shapes.data();
    params.polyFlags = flags.data();
    params.polyAreas = areas.data();
    params.polyCount = static_cast<int>(count);
    params.nvp = static_cast<int>(mostCorners);
    for (int axis = 0; axis < 3; ++axis) {
        params.bmin[axis] = low[axis];
        params.bmax[axis] = high[axis] + grain;
    }
    params.walkableClimb = climb;
    // Detour multiplies the corners by these sizes, so they must match the rounding above.
    params.cs = params.ch = grain;
    params.buildBvTree = true;

    uint8_t* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&params, &data, &size))
        return nullptr;
    std::unique_ptr<NavSurface> made(new NavSurface());
    // Once this succeeds the mesh owns the data and frees it; otherwise it must be freed here.
    if (dtStatusFailed(made->mesh->init(data, size, DT_TILE_FREE_DATA))) {
        dtFree(data);
        return nullptr;
    }
    // The query keeps a pointer to the mesh. The mesh is declared first and so is destroyed after
    // it.
    return dtStatusSucceed(made->query->init(made->mesh.get(), 1024)) ? std::move(made) : nullptr;
}

// Only the lowest bit matters, as all polygons have area 0. Without it the filter lets nothing
// through, and queries find no polygon.
const dtQueryFilter& NavSurface::Filter(uint32_t areas) {
    static const dtQueryFilter open;
    static const dtQueryFilter shut = [] {
        dtQueryFilter filter;
        filter.setIncludeFlags(0);
        return filter;
    }();
    return areas & 1 ? open : shut;
}

NavSurface::Location NavSurface::Nearest(const Vec3& point, float within, uint32_t areas) const {
    // The search also visits everything around the mesh, so it ends where the mesh does.
    const dtMeshHeader& all = *std::as_const(*mesh).getTile(0)->header;
    float reach[3];
    // The farther side of the mesh is the limit. For a mesh from 0 to 10, a point at 12 and a
    // distance of 100, the reach is 12.
    for (int axis = 0; axis < 3; ++axis)
        reach[axis] =
            std::min(within, std::max(std::abs(point[axis] - all.bmin[axis]), std::abs(point[axis] - all.bmax[axis])));
    Location location;
    query->findNearestPoly(&point.x, reach, &Filter(areas), &location.polygon, &location.point.x);
    // Detour searches a box, whose corners are farther away than `within`, so the real distance is
    // checked again.
    if (location.polygon && SqrLength(location.point - point) > within * within)
        location.polygon = 0;
    return location;
}

NavSurface::Route NavSurface::Find(const Location& from, const Location& to, uint32_t areas) const {
    int count = 0;
    query->findPath(from.polygon, to.polygon, &from.point.x, &to.point.x, &Filter(areas), pathPolygons, &count,
                    longest);
    Route route{std::span(pathPolygons, static_cast<size_t>(count)), to.point};
    // If the goal can't be reached, Detour returns the way to the polygon nearest to it. The route
    // then ends at the point of that polygon closest to the goal.
    if (count > 0 && route.polygons.back() != to.polygon) {
        route.isPartial = true;
        query->closestPointOnPoly(route.polygons.back(), &to.point.x, &route.end.x, nullptr);
    }
    return route;
}

void NavSurface::Corners(const Vec3& from, const Vec3& end, std::span<const uint32_t> polygons,
                         std::vector<Vec3>& corners) const {
    int count = 0;
    // Detour writes plain floats into the list, so it needs its full size first and is cut to the
    // real number afterwards. This relies on Vec3 being exactly three floats.
    corners.resize(longest);
    query->findStraightPath(&from.x, &end.x, polygons.data(), static_cast<int>(polygons.size()), &corners[0].x, nullptr,
                            nullptr, &count, longest);
    corners.resize(static_cast<size_t>(count));
}

NavSurface::Location NavSurface::Slide(const Location& from, const Vec3& to, uint32_t areas) const {
    Location end;
    uint32_t passed[32];
    int count = 0;
    if (dtStatusFailed(query->moveAlongSurface(from.polygon, &from.point.x, &to.x, &Filter(areas), &end.point.x, passed,
                                               &count, 32)) ||
        count == 0)
        return from;
    // The last polygon passed is the one the move ends in. Detour doesn't adjust the height while
    // moving, so it is read from that polygon.
    end.polygon = passed[count - 1];
    query->getPolyHeight(end.polygon, &end.point.x, &end.point.y);
    return end;
}
