#pragma once
#include "platform/physics/Shape.h"
#include "platform/scene/Transform.h"

// A solid for rays and CharacterControllers: a wall, the ground or a hit zone.
class Collider : public Component, private Transform::Watcher {
    DESCRIBED(Collider)

public:
    void SetCenter(const Vec3& newCenter);

    virtual Shape GetShape() const = 0; // in world space

    // The component that handles hits on this collider. It registers itself, so that finding it after a ray hit needs
    // no search.
    Component* HitReceiver() const { return hitReceiver; }
    void SetHitReceiver(Component* newHitReceiver) { hitReceiver = newHitReceiver; }

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override;

    // authored
    Vec3 center;

private:
    friend class Colliders;
    Shape shape; // in world space, as of the last query
    void* leaf = nullptr;
    int layer = 0; // index of the tree that contains the leaf
    Component* hitReceiver = nullptr;
    bool isWaiting = false; // has changed since the last query
};
