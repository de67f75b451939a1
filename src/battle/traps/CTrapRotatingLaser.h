#pragma once
#include "battle/rooms/IRoomListener.h"
#include "engine/CExtendedBehaviourBase.h"
#include "platform/maths/Maths.h"

class CTrapLaserLine;
class SceneObject;
class Transform;

// Rotates lasers back and forth or continuously, and switches them on and off: at fixed intervals, or at each end of
// the rotation.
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
    bool overrideFullRotation = false; // rotates continuously instead of back and forth
    ETrapRotationDirection rotationDirection = ETrapRotationDirection::Right;
    float linearVelocity = 90; // degrees per second
    float segmentAngle = 45;
    // Seconds added to `overrideStateChangeDelay` while the lasers are on, or off.
    float activeDelay = 0, inactiveDelay = 0;
    bool overrideAlwaysActive = false;
    float overrideStateChangeDelay = 0;   // seconds between two changes; 0: they change at each end of the rotation
    std::vector<Ref<SceneObject>> lenses; // glow while the lasers are on, and shortly before

    float angularVelocity = 0;
    float overrideTimer = 0;
    bool isRayEnabled = false, isRotationEnabled = false;
    ETrapRotationDirection currentRotationDirection = ETrapRotationDirection::None;
    Quat initialRotation;
    float deltaDegRotation = 0; // degrees since the left end
};
