#pragma once
#include "platform/navigation/Navigation.h"
#include "platform/scene/Component.h"
#include <memory>

struct CrowdAgent;

// Moves along the navigation mesh: finds paths and avoids others. Code can also push or throw it by setting its
// velocity. All agents move once per frame, after the routines; they never rotate their objects.
class NavAgent final : public Component {
    DESCRIBED(NavAgent)

public:
    NavAgent();
    ~NavAgent() override;

    void GoTo(const Vec3& goal); // does nothing off the mesh
    void ClearPath();
    void Warp(const Vec3& position); // to the nearest position on the mesh; clears the path
    bool IsOnMesh() const;
    bool HasPath() const; // stays true after arrival, until ClearPath
    bool IsPending() const;
    bool IsPartial() const;  // the goal can't be reached; the path ends as near to it as possible
    float Remaining() const; // length of the remaining path; 0 without a path

    void SetSpeed(float newSpeed) { speed = newSpeed; }
    // Setting the velocity moves the agent along the mesh with it until it is set again. With a path, the agent
    // gradually returns to the path's velocity.
    const Vec3& Velocity() const { return velocity; }
    void SetVelocity(const Vec3& newVelocity);
    bool IsStopped() const { return stopped; }
    void SetStopped(bool on); // does nothing off the mesh
    void SetRadius(float newRadius) { radius = newRadius; }
    void SetHeight(float newHeight) { height = newHeight; }
    void SetPriority(int newPriority) { priority = newPriority; }
    uint32_t Areas() const { return areas; }
    void SetMovesObject(bool on) { movesObject = on; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Crowd;

    // authored
    float speed = 3.5f;
    Vec3 velocity;
    bool stopped = false;
    float radius = 0.5f;
    float height = 2;
    int priority = 50; // 0..99: lower values give way less
    uint32_t areas = Navigation::All;
    bool movesObject = true;

    std::unique_ptr<CrowdAgent> crowdAgent;
};
