#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"

class ScrollView;

// Rotates a model by dragging. After the release it keeps spinning and slows down to its automatic rotation. Drags
// along an unused axis can be passed to the surrounding list.
class CModelRotator : public Component {
    DESCRIBED(CModelRotator)

public:
    INNER_ENUM(EAxis, int32_t, None = 0, X = 1, Y = 2, Z = 3)            // world axes
    INNER_ENUM(EControlAxis, int32_t, None = 0, X = 1, Y = 2)            // axes of the drag
    INNER_ENUM(EControlLock, int32_t, None = 0, Parent = 1, Rotator = 2) // who receives the gesture

    struct SAxisRotationInfo {
        DESCRIBED(SAxisRotationInfo)
        EAxis MovingAxis = EAxis::None;
        EControlAxis DetectionAxis = EControlAxis::None;
        bool EnableAutorotation = false;
        bool OnEnableMaxImpulse = false; // starts with an impulse when it is enabled
        float AutoRotationSpeed = 0;     // per physics step
        float MaxRotationSpeed = 0;
        float SensitivityMultiplier = 0; // 0: drags don't rotate this axis
    };

    Transform* ObjectToRotate() const { return objectToRotate.Get(); }
    void SetObjectToRotate(Transform* model); // null keeps the current one
    bool IgnoreTimescale() const { return ignoreTimescale; }
    void SetIgnoreTimescale(bool on);

    // Restores the authored speed. None: of all axes.
    void Reset(EControlAxis newAxis);
    // An impulse in the direction of the last rotation.
    void SetImpuls(EControlAxis newAxis);
    void SetImpuls(EControlAxis newAxis, float speed);
    float GetAxisValueDelta(EControlAxis axis) const;

    void OnPointerDown(PointerEvent& eventData) override;
    void OnPointerUp(PointerEvent& eventData) override;
    void OnBeginDrag(PointerEvent& eventData) override;
    void OnDrag(PointerEvent& eventData) override;
    void OnEndDrag(PointerEvent& eventData) override;

protected:
    void OnCreate() override { Init(); }
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void OnPhysicsStep() override;

private:
    struct SHeldPointer {
        PointerEvent event;
        int frame; // of its last movement
    };
    struct SMovement { // in one frame
        Vec2 delta;
        float seconds = 0;
    };
    void Init();
    void TrySetStartingImpulse();
    Routine RunSteps();
    void ProcessRotationStep();
    void LockControlAxis(PointerEvent& eventData);
    void FollowDrag(PointerEvent& eventData);
    void RememberMovement();
    Vec2 Swing() const;
    void StartSwing();
    void Turn(const SAxisRotationInfo& info, float value, float factor);
    float LowerValueBySmooth(float val) const;
    SHeldPointer* FindHeld(int finger);

    // authored
    Ref<Transform> objectToRotate;
    float autoRotationSpeed = 1;
    float mouseSensitivity = 1;
    float touchSensitivity = 1;
    float smoothSloweringSpeed = 0.1f;
    bool enableSmoothMove = false;
    bool enableManualRotation = true;
    bool ignoreTimescale = false; // also rotates while the game is paused
    bool fixedUpdate = true;
    Ref<ScrollView> parentScrollRect;
    bool exclusiveControl = false; // a gesture moves either the list or the model, never both
    std::vector<SAxisRotationInfo> controlledAxes;

    bool isInited = false;
    std::vector<SHeldPointer> pointers;
    std::vector<float> axisAutoSpeed; // the sign follows the last rotation
    std::vector<EControlAxis> parentAxes;
    Vec2 lastNotNullDeltaDragVector;
    Vec2 moved;                       // in this frame
    std::vector<SMovement> movements; // of the last frames, the latest at the end
    Vec2 deltaDragVector;             // of the drag; after the release, the remaining speed
    bool dragTriggered = false;
    EControlLock controlLock = EControlLock::None;
    RoutineHandle steps;
};
