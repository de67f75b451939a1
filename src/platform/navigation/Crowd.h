#pragma once
#include "platform/maths/Maths.h"

class NavAgent;
class NavSurface;

// Moves all agents, once per frame.
class Crowd {
public:
    static void Add(NavAgent& agent);
    static void Remove(NavAgent& agent);
    static void OnSurfaceDeleted(const NavSurface& surface); // its agents look for another one

    // Changes the velocity gradually towards the desired one. A push fades out within a few tenths of a second.
    static Vec3 ApproachVelocity(const Vec3& now, const Vec3& desired, float dt);

private:
    friend class NavAgent;
    static void Step();
    static void StepAll(float dt);
    static bool PlaceOnMesh(NavAgent& agent, const Vec3& position); // false: no mesh is near
    static void FindPath(NavAgent& agent);
    static Vec3 DesiredVelocity(NavAgent& agent, float dt);
    static void MoveApart();
    static void MoveOnMesh(NavAgent& agent);
};
