#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// Rotates the camera slightly with the phone and returns when the phone is still. The boom rotates sideways, its arm
// vertically.
class CGyroCameraBoom final : public CExtendedBehaviour {
    DESCRIBED(CGyroCameraBoom)

public:
    void Init();
    void SetActive(bool state);

protected:
    void OnUpdate() override;

private:
    struct SAxis {
        float offset = 0; // degrees from the rest position
        float input = 0;
        float springback = 0;
        // Returns the rotation for this frame.
        float Turn(float rate, float speed, float maxOffset, float threshold, float direction);
    };
    void Reset();

    // authored
    Ref<Transform> verticalArm;
    float maxOffsetAngleHorizontal = 20, maxOffsetAngleVertical = 20; // degrees
    float inputThreshold = 0.2f;
    float horizontalSpeed = 1, verticalSpeed = 1;

    SAxis horizontal, vertical;
    Quat originalRotation, verticalOriginalRotation;
    bool isActive = false;
};
