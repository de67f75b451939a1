/*
 * Answers questions about paths by joining the queries of NavMesh and NavSurface. FindPath puts
 * both ends on the mesh, finds the polygons between them and turns these into corners; it fails
 * early with an empty list if one of the steps finds nothing.
 */
#include "platform/navigation/Navigation.h"
#include "platform/navigation/NavMesh.h"

std::optional<Vec3> Navigation::Nearest(const Vec3& point, float within, uint32_t areas) {
    const NavMesh::Found found = NavMesh::Nearest(point, within, areas);
    return found.surface ? std::optional(found.location.point) : std::nullopt;
}

bool Navigation::FindPath(const Vec3& from, const Vec3& to, uint32_t areas, std::vector<Vec3>& corners) {
    constexpr float reach = 4; // start and goal may be beside the mesh
    corners.clear();
    const NavMesh::Found start = NavMesh::Nearest(from, reach, areas);
    if (!start.surface)
        return false;
    // The goal is searched only on the mesh of the start, so a path never leads from one mesh to
    // another.
    auto end = start.surface->Nearest(to, reach, areas);
    if (!end.polygon)
        return false;
    auto route = start.surface->Find(start.location, end, areas);
    if (route.polygons.empty())
        return false;
    start.surface->Corners(start.location.point, route.end, route.polygons, corners);
    return !route.isPartial;
}

float Navigation::LeavesCircle(Vec2 a, Vec2 b, Vec2 center, float radius) {
    Vec2 line = b - a, out = a - center;
    float length = SqrLength(line);
    if (length < 1e-10f)
        return 1;
    float along = Dot(out, line);
    float root = along * along - length * (SqrLength(out) - radius * radius);
    // The larger solution is where the line leaves. From the middle of a circle of radius 5 along
    // a line of 10, it is (0 + 50) / 100 = 0.5. A negative root means no crossing, and 0 in its
    // place gives the nearest point.
    return Clamp01((-along + std::sqrt(std::max(root, 0.0f))) / length);
}
