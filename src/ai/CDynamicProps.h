#pragma once
#include "engine/CExtendedBehaviour.h"

class Animator;
class ConstantMotion;

// A small animal that moves from waypoint to waypoint, rests there, and sometimes hides for a while.
class CDynamicProps final : public CExtendedBehaviour {
    DESCRIBED(CDynamicProps)

public:
    void NextWaypoint();
    void Move();
    void StopMoving();
    void ChangeRotation(Vec3 targetPosition);
    void HandleHiding();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnPhysicsStep() override;

private:
    void RollWaitTime();

    // authored
    float acceptableDistance = 0.5f; // distance at which a waypoint counts as reached
    float minWaitTime = 5, maxWaitTime = 8;
    float moveSpeed = 1;
    bool moveRandom = true;
    bool canHide = false;
    float hideChance = 0.4f;
    std::vector<Ref<Transform>> waypoints;

    Ref<Animator> animator;
    Ref<ConstantMotion> rigidBody;
    float waitTime = 0;
    bool isHidden = false;
    Ref<Transform> currentWaypoint;
    int waypointIndex = -1;
    Vec3 spawnPosition;
};
