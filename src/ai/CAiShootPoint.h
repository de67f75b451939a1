#pragma once
#include "platform/core/Describe.h"
#include <vector>

class Particles;
class SceneObject;
class Transform;

// A point on the body where shots start.
struct CAiShootPoint {
    DESCRIBED(CAiShootPoint)

    void Init();
    void PlayParticle();

    Ref<Transform> point;
    Ref<SceneObject> muzzlesHolder; // parent of all muzzle flashes; may be null

    std::vector<Ref<Particles>> muzzleParticles;
};
