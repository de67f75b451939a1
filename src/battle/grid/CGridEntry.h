#pragma once
#include "battle/grid/CRoomGrid.h"
#include <vector>

class IIHaveCollider;

// Where a collider stands filed in the grid of its room. Each collider owns one; it leaves the grid with its owner.
class CGridEntry {
public:
    explicit CGridEntry(IIHaveCollider& collider) : collider(collider) {}
    ~CGridEntry() { Leave(); }
    CGridEntry(const CGridEntry&) = delete;
    CGridEntry& operator=(const CGridEntry&) = delete;

    // Files anew only when the node under the place has changed. Radius 0: that node alone.
    void MoveTo(Vec3 place, int radiusInNodes);
    void Leave();
    bool IsInGrid() const { return !nodes.empty() && grid; }

private:
    IIHaveCollider& collider;
    Ref<CRoomGrid> grid; // a pooled fighter outlives its room
    int middle = -1;     // hash of the node under the place
    std::vector<int> nodes;
};
