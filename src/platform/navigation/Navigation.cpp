#include "platform/navigation/Navigation.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/NavSurface.h"

namespace {
struct Found {
    NavSurface* surface = nullptr;
    NavSurface::Place place = {};
};

Found Locate(const Vec3& point, float within, uint32_t areas) {
    Found best;
    for (NavMesh* mesh : NavMesh::Active()) {
        NavSurface* surface = mesh->IsAlive() ? mesh->GetNavSurface() : nullptr;
        if (!surface)
            continue;
        auto place = surface->Nearest(point, within, areas);
        if (place.polygon && (!best.surface || Distance(place.point, point) < Distance(best.place.point, point)))
            best = {surface, place};
    }
    return best;
}
} // namespace

std::optional<Vec3> Navigation::Nearest(const Vec3& point, float within, uint32_t areas) {
    Found found = Locate(point, within, areas);
    return found.surface ? std::optional(found.place.point) : std::nullopt;
}

bool Navigation::Way(const Vec3& from, const Vec3& to, uint32_t areas, std::vector<Vec3>& corners) {
    constexpr float reach = 4; // start and goal may be beside the mesh
    corners.clear();
    Found start = Locate(from, reach, areas);
    if (!start.surface)
        return false;
    auto end = start.surface->Nearest(to, reach, areas);
    if (!end.polygon)
        return false;
    auto route = start.surface->Find(start.place, end, areas);
    if (route.polygons.empty())
        return false;
    start.surface->Corners(start.place.point, route.end, route.polygons, corners);
    return !route.isPartial;
}

float Navigation::LeavesCircle(Vec2 a, Vec2 b, Vec2 center, float radius) {
    Vec2 way = b - a, out = a - center;
    float length = SqrLength(way);
    if (length < 1e-10f)
        return 1;
    float along = Dot(out, way);
    float root = along * along - length * (SqrLength(out) - radius * radius);
    return Clamp01((-along + std::sqrt(std::max(root, 0.0f))) / length);
}
