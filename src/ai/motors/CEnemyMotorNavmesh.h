#pragma once
#include "ai/motors/CEnemyMotorBase.h"

class NavAgent;

// Avoids obstacles and other fighters. Charges and leaps go straight, as far as the ground is walkable.
class CEnemyMotorNavmesh final : public CEnemyMotorBase {
    DESCRIBED(CEnemyMotorNavmesh)

public:
    Vec3 Velocity() const override;
    void Init(CAgentAi* newOwner) override;
    void SetCanMove(CBlockers::Hold& blocker, bool state) override;
    void AddForce(Vec3 force) override;
    void SetMoveSpeed(float speed) override { currentSpeed = speed; }
    void Teleport(Vec3 position, Quat rotation) override;
    float GetRemainingDistance() const override; // 9999 without a path
    bool IsInTargetDestination() const override;
    bool IsMoving() const override;
    void DoCharge(Vec3 target, float duration) override;
    void DoJump(CAgentActionJumpAi& jump) override;
    void StopCharge() override { Stop(charge); }
    void StopJump() override { Stop(jump); }
    void SetTargetPos(Vec3 position) override;

protected:
    void OnUpdate() override;

private:
    void Stop(RoutineHandle& routine);
    void FadePush();
    Routine Charge(Vec3 target, float duration);
    Routine Jump(CAgentActionJumpAi* action);

    Ref<NavAgent> navAgent;
    float currentSpeed = 0;
    RoutineHandle charge, jump;
    float pushFade = 0; // deceleration of a knockback, in units per second squared
};
