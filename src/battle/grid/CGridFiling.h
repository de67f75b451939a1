#pragma once
#include "battle/grid/CRoomGrid.h"
#include <vector>

class IIHaveCollider;

// Where a collider stands filed in the grid of its room. Each collider owns one; it leaves the grid with its owner.
class CGridFiling {
public:
    explicit CGridFiling(IIHaveCollider& collider) : collider(collider) {}
    ~CGridFiling() { Leave(); }
    CGridFiling(const CGridFiling&) = delete;
    CGridFiling& operator=(const CGridFiling&) = delete;

    // Files anew only when the node under the place has changed. Radius 0: that node alone.
    void MoveTo(Vec3 place, int radiusInNodes);
    void Leave();
    bool IsFiled() const { return !nodes.empty() && grid; }

private:
    IIHaveCollider& collider;
    Ref<CRoomGrid> grid; // a pooled fighter outlives its room
    int middle = -1;     // hash of the node under the place
    std::vector<int> nodes;
};
