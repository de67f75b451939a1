#pragma once
#include "ai/motors/CEnemyMotorBase.h"
#include <memory>

class Avoidance;
class NavAgent;
class PathSeeker;
struct NavPath;

// Searches a new path about once a second and follows it from waypoint to waypoint, cutting corners.
class CEnemyMotorGraphNav final : public CEnemyMotorBase {
    DESCRIBED(CEnemyMotorGraphNav)

public:
    Vec3 Velocity() const override;
    void Init(CAgentAi* newOwner) override;
    void SetCanMove(CBlockers::Hold& blocker, bool state) override;
    void AddForce(Vec3 force) override;
    void SetMoveSpeed(float speed) override { currentSpeed = speed; }
    void Teleport(Vec3 position, Quat rotation) override;
    float GetRemainingDistance() const override;
    bool IsInTargetDestination() const override { return GetRemainingDistance() < 0.5f; }
    bool IsMoving() const override;
    void DoCharge(Vec3 target, float duration) override;
    void DoJump(CAgentActionJumpAi&) override { ThrowNotSupported("leap"); }
    void StopCharge() override;
    void StopJump() override { ThrowNotSupported("leap"); }

protected:
    void OnUpdate() override;

private:
    void Update2(); // searches and follows the path
    void FollowPath();
    void RecalculatePath();
    void OnPathComplete(std::shared_ptr<NavPath> found);
    Routine Charge(Vec3 chargeTarget, float duration);
    float PlaneDistance(Vec3 a, Vec3 b) const;

    // authored
    float moveNextDist = 1;     // distance at which a waypoint counts as reached, and look-ahead distance
    float slowdownDistance = 1; // distance to the end of the path
    float maxSpeed = 10;
    float repathRate = 1;

    Ref<NavAgent> navAgent;
    Ref<Avoidance> controller;
    Ref<PathSeeker> seeker;
    float currentSpeed = 0;
    Vec3 walking;
    std::shared_ptr<NavPath> path;
    size_t pathIndex = 0;
    double nextRepath = 0;
    RoutineHandle charge;
};
