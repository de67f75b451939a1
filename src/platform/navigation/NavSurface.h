#pragma once
#include "platform/maths/Maths.h"
#include <memory>
#include <span>
#include <vector>

class dtNavMesh;
class dtNavMeshQuery;
class dtQueryFilter;

// A navigation mesh in the world, ready to be asked.
class NavSurface {
public:
    static constexpr size_t mostCorners = 6; // of a polygon

    // Each polygon takes six places, -1 where it has fewer corners. Null for an empty or damaged mesh.
    static std::unique_ptr<NavSurface> Of(std::span<const Vec3> corners, std::span<const int> polygons, float climb);
    ~NavSurface();

    struct Place {
        uint32_t polygon = 0; // 0: none
        Vec3 point = {};
    };
    Place Nearest(const Vec3& point, float within, uint32_t areas) const;
    // From where one can get to a goal: the polygons on the way, and the last point. Empty: no way at all.
    struct Route {
        std::span<const uint32_t> polygons;
        Vec3 end;
        bool isPartial = false;
    };
    Route Find(const Place& from, const Place& to, uint32_t areas) const; // holds until the next question
    void Corners(const Vec3& from, const Vec3& end, std::span<const uint32_t> polygons,
                 std::vector<Vec3>& corners) const;
    Place Slide(const Place& from, const Vec3& to, uint32_t areas) const; // along the ground, stopping at its edges

    dtNavMeshQuery& Query() const { return *query; }
    static const dtQueryFilter& Filter(uint32_t areas);

private:
    NavSurface();
    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> mesh;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> query;
};
