/*
 * Keeps each collider at most once per node, so one removal is enough however often it was added.
 */
#include "battle/grid/CDistanceNode.h"
#include "platform/text/Format.h"

void CDistanceNode::AddCollider(IIHaveCollider* collider) {
    if (!Contains(colliders, collider))
        colliders.push_back(collider);
}

void CDistanceNode::RemoveCollider(IIHaveCollider* collider) { std::erase(colliders, collider); }

std::string CDistanceNode::ToString() const { return Format("x: {0}, y: {1}", gridX, gridY); }
