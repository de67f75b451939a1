#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <vector>

class IIHaveCollider;

// One square of a room's floor, with the colliders on it.
class CDistanceNode {
public:
    CDistanceNode(int gridX, int gridY, Vec3 position)
        : hash(hashSeed++), position(position), gridX(gridX), gridY(gridY) {
        colliders.reserve(16); // avoids allocations in crowded fights
    }

    void AddCollider(IIHaveCollider* collider); // ignored if it is already there
    void RemoveCollider(IIHaveCollider* collider);
    bool operator==(const CDistanceNode& other) const { return hash == other.hash; }
    std::string ToString() const;

    int hash; // unique among all nodes
    Vec3 position;
    int gridX, gridY;
    std::vector<IIHaveCollider*> colliders; // in insertion order; colliders remove themselves when they are destroyed

private:
    static inline int hashSeed = 0;
};
