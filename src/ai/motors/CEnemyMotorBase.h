#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"

class CAgentActionJumpAi;
class CAgentAi;
class IIHaveCollider;

// Moves a fighter. The states only set the target; each kind of motor finds its own path.
//
//     CEnemyMotorNavmesh    avoids obstacles and other fighters; can charge and leap
//     CEnemyMotorManual     straight ahead until something stops it; can charge
//     CEnemyMotorGraphNav   avoids obstacles with a path search of its own; can charge
//     CEnemyMotorStatic     doesn't move
//
// Unsupported calls are programming errors and throw NotSupported.
class CEnemyMotorBase : public CExtendedBehaviour {
    DESCRIBED(CEnemyMotorBase)

public:
    static constexpr float MAX_EXTERNAL_FORCE = 40;

    virtual Vec3 Velocity() const = 0;
    virtual void Init(CAgentAi* newOwner);
    virtual void SetCanMove(CBlockers::Hold& blocker, bool state); // true releases the block
    virtual void AddForce(Vec3 force) = 0;                         // a knockback
    virtual void OnCollision(IIHaveCollider&) {}
    virtual void SetMoveSpeed(float speed) = 0;
    virtual void Teleport(Vec3 position, Quat rotation);
    virtual float GetRemainingDistance() const = 0;
    virtual float GetRemainingDistanceSqrt() const;
    virtual bool IsInTargetDestination() const = 0;
    virtual bool IsMoving() const = 0;
    virtual void DoCharge(Vec3 target, float duration) = 0;
    virtual void DoJump(CAgentActionJumpAi& jump) = 0;
    virtual void StopCharge() = 0;
    virtual void StopJump() = 0;
    virtual void SetTargetPos(Vec3 position) { targetPos = position; }

    // Blocked means that it doesn't follow its target: knockbacks, charges and leaps still move it.
    bool CanMove() const { return movementBlockers.IsEmpty(); }
    void ResetMovementBlockers() { movementBlockers.Clear(); }

protected:
    float SpeedMod() const;
    [[noreturn]] void ThrowNotSupported(const char* what) const;

    Ref<CAgentAi> owner;
    Vec3 targetPos;

private:
    CBlockers movementBlockers;
};
