/*
 * Keeps the enabled meshes and builds their surfaces on demand. Enabling, changed fields and a
 * moved object just set isStale; the next GetNavSurface rebuilds, so many changes cost one build.
 * Nearest asks the meshes in turn and may thus trigger builds. Agents hold plain pointers to
 * surfaces, so Crowd is told before one goes away.
 */
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/Crowd.h"

DESCRIBE(NavMesh, Component)
    FIELDS(ground, obstacles, floor, radius, height, climb, slope, corners, polygons)
END

static std::vector<NavMesh*> meshes;

NavMesh::NavMesh() = default;
NavMesh::~NavMesh() = default;

const std::vector<NavMesh*>& NavMesh::Active() { return meshes; }

NavMesh::Found NavMesh::Nearest(const Vec3& point, float within, uint32_t areas) {
    Found best;
    for (NavMesh* mesh : meshes) {
        NavSurface* ground = mesh->IsAlive() ? mesh->GetNavSurface() : nullptr;
        if (!ground)
            continue;
        // Of the meshes with a polygon in range, the closest point wins; on a tie, the mesh
        // enabled earlier.
        auto location = ground->Nearest(point, within, areas);
        if (location.polygon &&
            (!best.surface || Distance(location.point, point) < Distance(best.location.point, point)))
            best = {ground, location};
    }
    return best;
}

void NavMesh::OnEnable() {
    meshes.push_back(this);
    GetTransform().AddWatcher(*this);
    isStale = true;
}
void NavMesh::OnDisable() {
    GetTransform().RemoveWatcher(*this);
    std::erase(meshes, this);
    // Must come before the reset, while agents still point to the surface.
    if (surface)
        Crowd::OnSurfaceDeleted(*surface);
    surface.reset();
    isStale = true;
}
void NavMesh::OnFields() { isStale = true; }
void NavMesh::OnMoved() { isStale = true; }

NavSurface* NavMesh::GetNavSurface() {
    // The flag is cleared before building, so a null result is also kept until the next change.
    if (!std::exchange(isStale, false))
        return surface.get();
    if (surface)
        Crowd::OnSurfaceDeleted(*surface);
    // The surface is in world space while the corners are relative to the object, which is why
    // moving it requires a rebuild.
    const Mat4& toWorld = GetTransform().ToWorld();
    std::vector<Vec3> placed;
    placed.reserve(corners.size());
    for (const Vec3& corner : corners)
        placed.push_back(toWorld.Point(corner));
    surface = NavSurface::Of(placed, polygons, climb);
    return surface.get();
}
