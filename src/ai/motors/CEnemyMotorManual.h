#pragma once
#include "ai/motors/CEnemyMotorBase.h"

class SceneObject;
class CharacterController;

// Moves straight to its target and stops at the first wall, which it records on the blackboard. Knockbacks add up, fade
// within a few tenths of a second, and also move it while it is blocked.
class CEnemyMotorManual final : public CEnemyMotorBase {
    DESCRIBED(CEnemyMotorManual)

public:
    Vec3 Velocity() const override { return lastVelocity; } // movement of the last frame
    void Init(CAgentAi* newOwner) override;
    void AddForce(Vec3 force) override;
    void OnCollision(IIHaveCollider& causer) override; // moves it out of the hero within a few frames
    void SetMoveSpeed(float speed) override { moveSpeed = speed; }
    void Teleport(Vec3 position, Quat rotation) override;
    float GetRemainingDistance() const override;
    float GetRemainingDistanceSqrt() const override;
    bool IsInTargetDestination() const override;
    bool IsMoving() const override { return CanMove() && !IsInTargetDestination(); }
    void DoCharge(Vec3 target, float duration) override;
    void DoJump(CAgentActionJumpAi&) override { ThrowNotSupported("leap"); }
    void StopCharge() override;
    void StopJump() override { ThrowNotSupported("leap"); }
    void SetTargetPos(Vec3 position) override;

protected:
    void OnUpdate() override;

private:
    void Move();
    void OnTouched(SceneObject* touched, Vec3 point, Vec3 normal);
    Routine Charge(Vec3 target, float duration);

    float moveSpeed = 0; // authored, until a state changes it

    Vec3 currentPos;
    Ref<CharacterController> charController;
    Vec3 currentExternalForceDir;
    float currentExternalForce = 0, targetExternalForce = 0;
    float currentExternalForceDamp = 0, targetExternalForceDamp = 0;
    float stoppingDistanceSqrt = 0;
    Vec3 lastVelocity;
    RoutineHandle charge;
    Vec3 steeringForce; // a sidestep in the next frame
};
