#pragma once
#include "platform/core/Delegate.h"
#include "platform/scene/Component.h"

// An upright body that stands with its foot on its object's place, moves by steps and stops at walls. To teleport it:
// switch it off, place its object, switch it on.
class CharacterController final : public Component {
    DESCRIBED(CharacterController)

public:
    // Sideways and downwards count apart, so that a long pull into the floor leaves the step as it is. Slides along
    // walls, climbs what is no higher than `step`, and tells of each thing met once, before it returns.
    void Move(const Vec3& displacement);
    // The way that the last Move really made, a second.
    const Vec3& Velocity() const { return velocity; }

    float Radius() const { return radius; }
    void SetRadius(float newRadius) { radius = newRadius; }
    float Height() const { return height; }
    void SetHeight(float newHeight) { height = newHeight; }
    float Step() const { return step; }
    void SetPushesOut(bool on) { pushesOut = on; }
    // The object met, the place and the direction away from it.
    Listeners<SceneObject*, Vec3, Vec3>& Touched() { return touched; }

private:
    // authored
    float radius = 0.5f;
    float height = 2;
    float step = 0.3f;
    LayerMask stoppedBy = LayerMask::All();
    bool pushesOut = true; // leaves walls in which it finds itself
    Listeners<SceneObject*, Vec3, Vec3> touched;

    Vec3 velocity;
};
