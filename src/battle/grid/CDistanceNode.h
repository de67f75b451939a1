#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <vector>

class IIHaveCollider;

// One square of a room's floor and who stands on it.
class CDistanceNode {
public:
    CDistanceNode(int gridX, int gridY, Vec3 position)
        : hash(hashSeed++), position(position), gridX(gridX), gridY(gridY) {
        colliders.reserve(16); // a crowd shall not ask for memory
    }

    void AddCollider(IIHaveCollider* collider); // twice counts once
    void RemoveCollider(IIHaveCollider* collider);
    bool operator==(const CDistanceNode& other) const { return hash == other.hash; }
    std::string ToString() const;

    int hash; // no other node ever has it
    Vec3 position;
    int gridX, gridY;
    std::vector<IIHaveCollider*> colliders; // in the order of filing; whoever ends takes itself out

private:
    static inline int hashSeed = 0;
};
