/*
 * Advances enabled, living bodies by velocity times step length in each physics step, through one
 * callback that loops over a shared list.
 */
#include "platform/physics/ConstantMotion.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(ConstantMotion, Component)
    FIELDS(velocity)
END

static std::vector<ConstantMotion*> bodies;

static void MoveBodies() {
    for (ConstantMotion* body : bodies)
        if (body->IsAlive())
            body->GetTransform().SetPosition(body->Position() + body->Velocity() * Time::physicsStep);
}

void ConstantMotion::OnEnable() {
    // The static initialiser runs once, so only the first body enabled registers the callback.
    static const bool isRegistered [[maybe_unused]] = (Frame::Add(Phase::PhysicsStep, MoveBodies), true);
    bodies.push_back(this);
}
void ConstantMotion::OnDisable() { std::erase(bodies, this); }
