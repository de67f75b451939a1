#pragma once
#include "engine/CExtendedBehaviourBase.h"

// A platform that moves between two points and carries the hero. All platforms move in sync.
class CMovingPlatformBase : public CExtendedBehaviourBase {
    DESCRIBED(CMovingPlatformBase)

public:
    void SetActive(bool state);
    Vec3 Velocity; // movement in the last physics step

protected:
    void OnCreate() override;
    void OnPhysicsStep() override;
    void OnUpdate() override { UpdatePosition(); } // for smooth movement between two physics steps

private:
    void UpdatePosition();

    // authored
    Ref<Transform> x, y; // the two end points
    float yOffset = 0;   // height above the line between them

    Vec3 prevPos;
};
