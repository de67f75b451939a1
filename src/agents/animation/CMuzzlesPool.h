#pragma once
#include "agents/actions/EMuzzleType.h"
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"
#include <deque>
#include <vector>

class Particles;
class SceneObject;
class Transform;

// Pool of muzzle flashes for the hero's weapon.
class CMuzzlesPool {
public:
    static constexpr float MUZZLE_DURATION = 1;

    explicit CMuzzlesPool(SceneObject& newTemplate);
    void Play(Vec3 position, Vec3 forward, EMuzzleType type);
    void Update(); // returns finished flashes

private:
    struct CPlayerMuzzle {
        Ref<Transform> root;
        std::vector<Ref<Particles>> muzzles;
        float EndTime = 0;
    };
    CPlayerMuzzle Make();
    CPlayerMuzzle Take();

    Ref<SceneObject> muzzleTemplate;
    Ref<Transform> parentObject;
    std::deque<CPlayerMuzzle> free; // the oldest is reused first
    std::vector<CPlayerMuzzle> running;
};
