#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"

class ScrollView;

// Turns a figure under the finger. It runs on when it is let go, and slows down to a turn of its own. Drags along
// an axis that it doesn't use can go to the list in which it lies.
class CModelRotator : public Component {
    DESCRIBED(CModelRotator)

public:
    INNER_ENUM(EAxis, int32_t, None = 0, X = 1, Y = 2, Z = 3)            // of the world
    INNER_ENUM(EControlAxis, int32_t, None = 0, X = 1, Y = 2)            // of the drag
    INNER_ENUM(EControlLock, int32_t, None = 0, Parent = 1, Rotator = 2) // who has the gesture

    struct SAxisRotationInfo {
        DESCRIBED(SAxisRotationInfo)
        EAxis MovingAxis = EAxis::None;
        EControlAxis DetectionAxis = EControlAxis::None;
        bool EnableAutorotation = false;
        bool OnEnableMaxImpulse = false; // appears with a swing
        float AutoRotationSpeed = 0;     // for each physics step
        float MaxRotationSpeed = 0;
        float SensitivityMultiplier = 0; // at 0 a drag leaves no swing
    };

    Transform* ObjectToRotate() const { return objectToRotate.Get(); }
    void SetObjectToRotate(Transform* model); // none keeps the last one
    bool IgnoreTimescale() const { return ignoreTimescale; }
    void SetIgnoreTimescale(bool on);

    // As it was authored; None: all axes.
    void Reset(EControlAxis newAxis);
    // A push towards where it was turned last.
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
        int frame; // in which it moved last
    };
    struct SMovement { // in a frame
        Vec2 way;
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
    void TakeSwing();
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
    bool ignoreTimescale = false; // turns on while the game is paused
    bool fixedUpdate = true;
    Ref<ScrollView> parentScrollRect;
    bool exclusiveControl = false; // a gesture belongs to the list or to the figure, never to both
    std::vector<SAxisRotationInfo> controlledAxes;

    bool isInited = false;
    std::vector<SHeldPointer> pointers;
    std::vector<float> axisAutoSpeed; // signed: it turns on as it was turned last
    std::vector<EControlAxis> parentAxes;
    Vec2 lastNotNullDeltaDragVector;
    Vec2 moved;                       // in this frame
    std::vector<SMovement> movements; // shortly before, the latest last
    Vec2 deltaDragVector;             // of the drag, then the swing that is left of it
    bool dragTriggered = false;
    EControlLock controlLock = EControlLock::None;
    RoutineHandle steps;
};
