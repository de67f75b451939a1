#pragma once
#include "battle/grid/CRoomGrid.h"
#include <vector>

class IIHaveCollider;

// The position of a collider in the room's grid. Each collider owns one; its destructor removes the collider from the
// grid.
class CGridEntry {
public:
    explicit CGridEntry(IIHaveCollider& collider) : collider(collider) {}
    ~CGridEntry() { Leave(); }
    CGridEntry(const CGridEntry&) = delete;
    CGridEntry& operator=(const CGridEntry&) = delete;

    // Updates the grid only if the node has changed. Radius 0: only the node at this position.
    void MoveTo(Vec3 position, int radiusInNodes);
    void Leave();
    bool IsInGrid() const { return !nodes.empty() && grid; }

private:
    IIHaveCollider& collider;
    Ref<CRoomGrid> grid; // a pooled fighter may outlive its room
    int middle = -1;     // hash of the node at its position
    std::vector<int> nodes;
};
