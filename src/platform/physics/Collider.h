#pragma once
#include "platform/physics/Shape.h"
#include "platform/scene/Transform.h"

// Something solid that rays meet and walkers stop at: a wall, the ground, a hit zone.
class Collider : public Component, private Transform::Watcher {
    DESCRIBED(Collider)

public:
    const Vec3& Center() const { return center; }
    void SetCenter(const Vec3& newCenter);

    virtual Shape GetShape() const = 0; // as it stands now

    // The component beside it that answers for what strikes it, and writes itself here: so a ray's hit leads to it
    // without a search.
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
    Shape shape; // as the last question found it
    void* leaf = nullptr;
    int layer = 0; // whose tree has the leaf
    Component* hitReceiver = nullptr;
    bool isWaiting = false; // to be placed anew before the next question
};
