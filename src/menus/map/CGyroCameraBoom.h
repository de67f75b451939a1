#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// Lets the eye swing a little with the phone, and back when the phone is still. The boom turns sideways, its arm up and
// down.
class CGyroCameraBoom final : public CExtendedBehaviour {
    DESCRIBED(CGyroCameraBoom)

public:
    void Init();
    void SetActive(bool state);

protected:
    void OnUpdate() override;

private:
    struct SAxis {
        float offset = 0; // degrees away from rest
        float input = 0;
        float springback = 0;
        // How far it turns in this frame.
        float Turn(float rate, float speed, float most, float threshold, float way);
    };
    void Rest();

    // authored
    Ref<Transform> verticalArm;
    float maxOffsetAngleHorizontal = 20, maxOffsetAngleVertical = 20; // degrees
    float inputThreshold = 0.2f;
    float horizontalSpeed = 1, verticalSpeed = 1;

    SAxis horizontal, vertical;
    Quat originalRotation, verticalOriginalRotation;
    bool isActive = false;
};
