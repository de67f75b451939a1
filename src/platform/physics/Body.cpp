/*
 * Moves enabled bodies by velocity times the step's length in each physics step; OnEnable and
 * OnDisable keep their list.
 */
#include "platform/physics/Body.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(Body, Component)
    FIELDS(velocity)
END

static std::vector<Body*> bodies;

static void MoveBodies() {
    for (Body* body : bodies)
        if (body->IsAlive())
            body->GetTransform().SetPosition(body->Position() + body->Velocity() * Time::physicsStep);
}

void Body::OnEnable() {
    // Registered once, when the first body is enabled.
    static const bool isHung [[maybe_unused]] = (Frame::Add(Phase::PhysicsStep, MoveBodies), true);
    bodies.push_back(this);
}
void Body::OnDisable() { std::erase(bodies, this); }
