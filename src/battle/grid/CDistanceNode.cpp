#include "battle/grid/CDistanceNode.h"
#include "platform/text/Format.h"
#include <algorithm>

void CDistanceNode::AddCollider(IIHaveCollider* collider) {
    if (std::ranges::find(colliders, collider) == colliders.end())
        colliders.push_back(collider);
}

void CDistanceNode::RemoveCollider(IIHaveCollider* collider) { std::erase(colliders, collider); }

std::string CDistanceNode::ToString() const { return Format("x: {0}, y: {1}", gridX, gridY); }
