#pragma once
#include "engine/CExtendedBehaviourBase.h"

// A platform that goes to and fro between two points, all in step, and carries whoever stands on it.
class CMovingPlatformBase : public CExtendedBehaviourBase {
    DESCRIBED(CMovingPlatformBase)

public:
    void SetActive(bool state);
    Vec3 Velocity; // its way in the last physics step

protected:
    void OnCreate() override;
    void OnPhysicsStep() override;

private:
    // authored
    Ref<Transform> x, y; // its two ends
    float yOffset = 0;   // above the line between them

    Vec3 prevPos;
};
