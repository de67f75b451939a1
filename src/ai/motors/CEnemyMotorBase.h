#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"

class CAgentActionJumpAi;
class CAgentAi;
class IIHaveCollider;

// How a fighter gets from one place to another. His states only say where to; each kind of motor knows its own way.
//
//     CEnemyMotorNavmesh    round obstacles and others; charges and leaps
//     CEnemyMotorManual     straight on, until something stops him; charges
//     CEnemyMotorGraphNav   round obstacles by its own search; charges
//     CEnemyMotorStatic     not at all
//
// Asking for what a motor cannot do is a programming error and raises NotSupported.
class CEnemyMotorBase : public CExtendedBehaviour {
    DESCRIBED(CEnemyMotorBase)

public:
    static constexpr float MAX_EXTERNAL_FORCE = 40;

    virtual Vec3 Velocity() const = 0;
    virtual void Init(CAgentAi* newOwner);
    virtual void SetCanMove(CBlockers::Hold& blocker, bool state); // true lifts the block
    virtual void AddForce(Vec3 force) = 0;                         // a push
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

    // Blocked means not steered: blows, charges, leaps and pushes happen all the same.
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
