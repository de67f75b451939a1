/*
 * Keeps a collider listed in the grid nodes around it. MoveTo removes it from its old nodes before
 * adding it to the new ones, and remembers their indices in `nodes`, so that Leave can undo
 * exactly these additions.
 */
#include "battle/grid/CGridEntry.h"
#include "battle/Battle.h"

void CGridEntry::MoveTo(Vec3 position, int radiusInNodes) {
    CRoomGrid* now = CurrentBattle::Grid();
    if (!now || now->Grid.empty())
        return;
    const CDistanceNode& under = now->GetNodeFromWorldPos(position);
    // A different radius alone does not update the nodes; Leave has to come first.
    if (under.hash == middle && grid == now)
        return;
    Leave();
    grid = now;
    middle = under.hash;
    std::array<CDistanceNode*, 500> around;
    int count = now->GetSurroundingNodes(position, radiusInNodes, around);
    for (int i = 0; i < count; i++) {
        around[static_cast<size_t>(i)]->AddCollider(&collider);
        nodes.push_back(static_cast<int>(around[static_cast<size_t>(i)] - now->Grid.data()));
    }
}

void CGridEntry::Leave() {
    // If the room is gone, so are its nodes, and only the entry's own state needs a reset.
    if (CRoomGrid* known = grid.Get())
        for (int node : nodes)
            known->NodeAt(node).RemoveCollider(&collider);
    nodes.clear();
    grid = nullptr;
    middle = -1;
}
