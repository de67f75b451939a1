#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/maths/Maths.h"

class CTrapLaserLine;
class SceneObject;
class Transform;

// Turns beams to and fro or all round, and lets them come and go: by its own clock, or at each end of the way.
class CTrapRotatingLaser final : public CExtendedBehaviourBase, public IRoomListener {
    DESCRIBED(CTrapRotatingLaser)

public:
    INNER_ENUM(ETrapRotationDirection, int32_t, None = 0, Left = 1, Right = 2)

    void OnRoomInited() override {}
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Turn();
    void UpdateDirection();
    void ReachEnd(ETrapRotationDirection end, float overshoot);
    void SetPosition(ETrapRotationDirection end);
    void UpdateTimer();
    void ResetDegDelta();
    void ChangeTrapState();
    void SetLaserState(bool state);
    void ShowLenses();

    // authored
    std::vector<Ref<CTrapLaserLine>> laserLines;
    Ref<Transform> controlledTransform;
    bool overrideFullRotation = false; // goes on instead of turning back
    ETrapRotationDirection rotationDirection = ETrapRotationDirection::Right;
    float linearVelocity = 90; // degrees a second
    float segmentAngle = 45;
    float activeDelay = 0, inactiveDelay = 0; // seconds on top of the time between two changes
    bool overrideAlwaysActive = false;
    float overrideStateChangeDelay = 0;   // 0: the beams change at each end of the way
    std::vector<Ref<SceneObject>> lenses; // glow while the beams are there, and warn before they return

    float angularVelocity = 0;
    float overrideTimer = 0;
    bool isRayEnabled = false, isRotationEnabled = false;
    ETrapRotationDirection currentRotationDirection = ETrapRotationDirection::None;
    Quat initialRotation;
    float deltaDegRotation = 0; // turned since the left end
};
