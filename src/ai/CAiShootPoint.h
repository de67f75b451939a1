#pragma once
#include "platform/core/Describe.h"
#include <vector>

class Particles;
class SceneObject;
class Transform;

// A place on the body from which shots leave.
struct CAiShootPoint {
    DESCRIBED(CAiShootPoint)

    void Init();
    void PlayParticle();

    Ref<Transform> point;
    Ref<SceneObject> muzzlesHolder; // the flashes are all below it; may be none

    std::vector<Ref<Particles>> muzzleParticles;
};
