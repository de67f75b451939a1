/*
 * Turns the objects below a room into stored polygons. CollectInput gathers shapes in world space,
 * NavMeshData makes a mesh of them, and Lay converts its corners to the room's space and keeps
 * them. Bake does all this at once. OnBuild splits it, so that the scene is read before the worker
 * starts and written on the main thread, while the worker only gets the mesh through the cache.
 */
#include "platform/content/BuildContext.h"
#include "platform/core/Threads.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/NavMeshData.h"
#include "platform/physics/CharacterController.h"
#include "platform/physics/Collider.h"
#include "platform/physics/ConstantMotion.h"

static bool IsMoving(const Collider& collider) {
    return collider.InParents<ConstantMotion>(true) || collider.InParents<CharacterController>(true) ||
           collider.InParents<NavAgent>(true);
}

// Bakes on another thread. The build waits for it.
void NavMesh::OnBuild(BuildContext& context) {
    auto mesh = std::make_shared<NavMeshData>();
    // CollectInput runs here, before the lambda is handed over, so the worker doesn't touch the
    // scene.
    Threads::Run([&context, input = CollectInput(), mesh] {
        *mesh = NavMeshData::Unpack(context.Cached("platform/navigation/NavMeshData", input.Pack(),
                                                   [&] { return NavMeshData::Of(input).Pack(); }));
    });
    Threads::RunOnMainThread([this, &context, mesh] {
        if (!Lay(std::move(*mesh)))
            context.Error("the room has no walkable ground", this);
    });
}

bool NavMesh::Bake() { return Lay(NavMeshData::Of(CollectInput())); }

NavMeshInput NavMesh::CollectInput() {
    NavMeshInput input{{}, {}, radius, height, climb, slope};
    if (floor.width > 0 && floor.height > 0) {
        const Transform& room = GetTransform();
        // The slab lies below the ground: with its middle at -0.5 and half a thickness of 0.5, its
        // top is at height 0.
        constexpr float thickness = 1;
        Vec3 middle{floor.Center().x, -thickness / 2, floor.Center().y};
        input.ground.push_back({room.ToWorld(middle),
                                {room.Right(), room.Up(), room.Forward()},
                                {floor.width / 2, thickness / 2, floor.height / 2}});
    }
    for (Collider* collider : AllInChildren<Collider>()) {
        int layer = collider->GetObject().Layer();
        if (!collider->IsEnabled() || IsMoving(*collider))
            continue;
        // A layer in both masks counts as ground.
        if (ground.Has(layer))
            input.ground.push_back(collider->GetShape());
        else if (obstacles.Has(layer))
            input.obstacles.push_back(collider->GetShape());
    }
    return input;
}

// An empty mesh replaces the stored one too, so no old polygons remain.
bool NavMesh::Lay(NavMeshData mesh) {
    corners = std::move(mesh.corners);
    for (Vec3& corner : corners)
        corner = GetTransform().ToLocal(corner);
    polygons = std::move(mesh.polygons);
    isStale = true;
    return !polygons.empty();
}
