#pragma once
#include "platform/navigation/NavAgent.h"
#include "platform/scene/Component.h"

class Particles;

// Walks around the crates from one goal to the next, and emits sparks at each.
class CWalker final : public Component {
    DESCRIBED(CWalker)

public:
    void SetSpeed(float speed);

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void GoOn();
    void LookAhead();

    // authored
    std::vector<Vec3> goals;
    Ref<Particles> sparks;
    float turning = 10; // rotation speed

    Ref<NavAgent> feet;
    int next = 0;
};
