#pragma once
#include "platform/navigation/Navigation.h"
#include "platform/scene/Component.h"
#include <memory>

struct CrowdAgent;

// Walks the navigation mesh: finds its way, keeps apart from others, can be pushed, thrown and charged by code. All
// agents step once a frame in game time, after the routines; they never turn their objects.
class NavAgent final : public Component {
    DESCRIBED(NavAgent)

public:
    NavAgent();
    ~NavAgent() override;

    void GoTo(const Vec3& goal); // off the mesh it does nothing
    void ClearPath();
    void Warp(const Vec3& place); // to the mesh near there, without its way
    bool IsOnMesh() const;
    bool HasPath() const; // also after it has arrived, until the way is cleared
    bool IsPending() const;
    bool IsPartial() const;  // the way ends as near to the goal as one can get
    float Remaining() const; // 0 without a way

    float Speed() const { return speed; }
    void SetSpeed(float newSpeed) { speed = newSpeed; }
    // A velocity that is set moves the agent along the mesh until the next one; with a way, steering draws it back.
    const Vec3& Velocity() const { return velocity; }
    void SetVelocity(const Vec3& newVelocity);
    bool IsStopped() const { return stopped; }
    void SetStopped(bool on); // off the mesh it does nothing
    float Radius() const { return radius; }
    void SetRadius(float newRadius) { radius = newRadius; }
    float Height() const { return height; }
    void SetHeight(float newHeight) { height = newHeight; }
    int Priority() const { return priority; }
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
    int priority = 50; // 0 to 99: the lower, the less it yields
    uint32_t areas = Navigation::All;
    bool movesObject = true;

    std::unique_ptr<CrowdAgent> crowdAgent;
};
