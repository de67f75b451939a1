/*
 * Answers movement queries as if the fighter already stood at its destination, ignores pushes and
 * speeds, and refuses charges and leaps.
 */
#pragma once
#include "ai/motors/CEnemyMotorBase.h"

// For fighters that never move.
class CEnemyMotorStatic final : public CEnemyMotorBase {
    DESCRIBED(CEnemyMotorStatic)

public:
    Vec3 Velocity() const override { return {}; }
    void AddForce(Vec3) override {}
    void SetMoveSpeed(float) override {}
    float GetRemainingDistance() const override { return 0; }
    // True from the start, so a state that waits for arrival is done at its first check.
    bool IsInTargetDestination() const override { return true; }
    bool IsMoving() const override { return false; }
    void DoCharge(Vec3, float) override { ThrowNotSupported("charge"); }
    void DoJump(CAgentActionJumpAi&) override { ThrowNotSupported("leap"); }
    void StopCharge() override { ThrowNotSupported("charge"); }
    void StopJump() override { ThrowNotSupported("leap"); }
};
