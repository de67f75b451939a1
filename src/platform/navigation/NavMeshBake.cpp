#include "platform/content/BuildReport.h"
#include "platform/navigation/GroundMesh.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/physics/Body.h"
#include "platform/physics/Collider.h"
#include "platform/physics/Walker.h"

static bool Moves(const Collider& collider) {
    return collider.InParents<Body>(true) || collider.InParents<Walker>(true) || collider.InParents<NavAgent>(true);
}

void NavMesh::OnBuild(BuildReport& report) {
    const Terrain terrain = Survey();
    const Bytes mesh =
        report.Cached("platform/navigation/GroundMesh", terrain.Pack(), [&] { return GroundMesh::Of(terrain).Pack(); });
    if (!Lay(GroundMesh::Unpack(mesh)))
        report.Error("the room has no ground to walk on", this);
}

bool NavMesh::Bake() { return Lay(GroundMesh::Of(Survey())); }

Terrain NavMesh::Survey() {
    Terrain terrain{{}, {}, radius, height, climb, slope};
    if (floor.width > 0 && floor.height > 0) {
        const Transform& room = GetTransform();
        constexpr float thickness = 1;
        Vec3 middle{floor.Center().x, -thickness / 2, floor.Center().y};
        terrain.ground.push_back({room.ToWorld(middle),
                                  {room.Right(), room.Up(), room.Forward()},
                                  {floor.width / 2, thickness / 2, floor.height / 2}});
    }
    for (Collider* collider : AllInChildren<Collider>()) {
        int layer = collider->GetObject().Layer();
        if (!collider->IsEnabled() || Moves(*collider))
            continue;
        if (ground.Has(layer))
            terrain.ground.push_back(collider->GetShape());
        else if (obstacles.Has(layer))
            terrain.obstacles.push_back(collider->GetShape());
    }
    return terrain;
}

bool NavMesh::Lay(GroundMesh mesh) {
    corners = std::move(mesh.corners);
    for (Vec3& corner : corners)
        corner = GetTransform().ToLocal(corner);
    polygons = std::move(mesh.polygons);
    isStale = true;
    return !polygons.empty();
}
