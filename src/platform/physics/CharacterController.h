#pragma once
#include "platform/core/Delegate.h"
#include "platform/scene/Component.h"

// An upright capsule with its lowest point at its object's position. It moves step by step and stops at walls. To
// teleport it, disable it, move its object and enable it again.
class CharacterController final : public Component {
    DESCRIBED(CharacterController)

public:
    // Horizontal and vertical movement are handled separately, so a large downward part doesn't affect steps. It slides
    // along walls and climbs obstacles up to `step`. Before Move returns, it reports each touched object once.
    void Move(const Vec3& displacement);
    // The actual movement of the last Move, per second.
    const Vec3& Velocity() const { return velocity; }

    void SetPushesOut(bool on) { pushesOut = on; }
    // Arguments: the touched object, the position, and the direction away from the object.
    Listeners<SceneObject*, Vec3, Vec3>& Touched() { return touched; }

private:
    // authored
    float radius = 0.5f;
    float height = 2;
    float step = 0.3f;
    LayerMask stoppedBy = LayerMask::All();
    bool pushesOut = true; // moves out of walls that it overlaps
    Listeners<SceneObject*, Vec3, Vec3> touched;

    Vec3 velocity;
};
