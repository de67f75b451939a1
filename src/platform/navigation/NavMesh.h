#pragma once
#include "platform/navigation/NavSurface.h"
#include "platform/scene/Transform.h"
#include <memory>
#include <vector>

class BuildContext;
struct NavMeshData;
struct NavMeshInput;

// The walkable ground of a room, available while the room is active. It is baked from the ground and the static
// colliders below its object, and stored in the room's local space.
class NavMesh final : public Component, private Transform::Watcher {
    DESCRIBED(NavMesh)

public:
    NavMesh();
    ~NavMesh() override;

    // Builds the mesh again from the objects below it; also works on templates. False if there is no ground.
    bool Bake();
    void OnBuild(BuildContext& context);
    // The mesh at the room's current position; null if it is empty.
    NavSurface* GetNavSurface();

    static const std::vector<NavMesh*>& Active();
    struct Found {
        NavSurface* surface = nullptr; // null: there is none within the distance
        NavSurface::Location location = {};
    };
    // The nearest walkable position in all rooms.
    static Found Nearest(const Vec3& point, float within, uint32_t areas);

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override;

private:
    NavMeshInput CollectInput(); // from the objects below its own
    bool Lay(NavMeshData mesh);  // stores it; false if it is empty

    // authored
    LayerMask ground{1};      // layers that are walkable
    LayerMask obstacles{~1u}; // layers that block
    Rect floor;               // extra flat ground at height 0, for rooms without a ground collider: x, z, width, depth
    float radius = 0.5f;      // of agents: the mesh keeps this distance to obstacles
    float height = 2;
    float climb = 0.3f;
    float slope = 45;

    // baked
    std::vector<Vec3> corners;
    std::vector<int> polygons; // six corner indices each, padded with -1

    std::unique_ptr<NavSurface> surface;
    bool isStale = true;
};
