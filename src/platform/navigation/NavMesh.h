#pragma once
#include "platform/scene/Transform.h"
#include <memory>
#include <vector>

class BuildContext;
class NavSurface;
struct NavMeshData;
struct NavMeshInput;

// Where a room can be walked, there while the room is active. The mesh is baked from the ground and the fixed colliders
// below its object, and stored in the room's own space.
class NavMesh final : public Component, private Transform::Watcher {
    DESCRIBED(NavMesh)

public:
    NavMesh();
    ~NavMesh() override;

    // Writes the mesh anew from what stands below its object, also on a template. False: no ground was found.
    bool Bake();
    void OnBuild(BuildContext& context);
    // The mesh at the place where the room stands now; null for an empty one.
    NavSurface* GetNavSurface();

    static const std::vector<NavMesh*>& Active();

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override;

private:
    NavMeshInput CollectInput(); // what stands below its object
    bool Lay(NavMeshData mesh);  // false: an empty one

    // authored
    LayerMask ground{1};      // can be walked on
    LayerMask obstacles{~1u}; // cannot
    Rect floor;               // flat ground at height 0 that no collider shows yet: x, z, width, depth
    float radius = 0.5f;      // of those who walk: the mesh keeps as far from obstacles
    float height = 2;
    float climb = 0.3f;
    float slope = 45;

    // baked
    std::vector<Vec3> corners;
    std::vector<int> polygons; // six corners each, -1 where one has fewer

    std::unique_ptr<NavSurface> surface;
    bool isStale = true;
};
