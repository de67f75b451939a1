#pragma once
#include "platform/maths/Maths.h"
#include <memory>
#include <span>
#include <vector>

class dtNavMesh;
class dtNavMeshQuery;
class dtQueryFilter;

// A navigation mesh in world space, ready for queries.
class NavSurface {
public:
    static constexpr size_t mostCorners = 6; // per polygon

    // Each polygon has six corner indices, padded with -1. Null for an empty or invalid mesh.
    static std::unique_ptr<NavSurface> Of(std::span<const Vec3> corners, std::span<const int> polygons, float climb);
    ~NavSurface();

    struct Location {
        uint32_t polygon = 0; // 0: none
        Vec3 point = {};
    };
    Location Nearest(const Vec3& point, float within, uint32_t areas) const;
    // The polygons of a path, and its end point. Empty if there is no path at all.
    struct Route {
        std::span<const uint32_t> polygons;
        Vec3 end;
        bool isPartial = false;
    };
    Route Find(const Location& from, const Location& to, uint32_t areas) const; // valid until the next call
    void Corners(const Vec3& from, const Vec3& end, std::span<const uint32_t> polygons,
                 std::vector<Vec3>& corners) const;
    // Moves along the ground and stops at its edges.
    Location Slide(const Location& from, const Vec3& to, uint32_t areas) const;

    dtNavMeshQuery& Query() const { return *query; }
    static const dtQueryFilter& Filter(uint32_t areas);

private:
    NavSurface();
    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> mesh;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> query;
};
