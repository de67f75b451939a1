/*
 * Sends a navigation agent from goal to goal in an endless round. OnStart fetches the agent and
 * picks the first goal; OnUpdate turns the body, and on arrival plays the sparks and calls GoOn.
 * Without an agent or goals the walker stays where it is.
 */
#include "tests/content/showcase/CWalker.h"
#include "platform/render/Particles.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CWalker, Component)
    FIELDS(goals, sparks, turning)
END

void CWalker::SetSpeed(float speed) {
    if (auto* agent = Get<NavAgent>())
        agent->SetSpeed(speed);
}

void CWalker::OnStart() {
    feet = Get<NavAgent>();
    GoOn();
}

void CWalker::OnUpdate() {
    constexpr float near = 0.3f;
    if (!feet || goals.empty())
        return;
    LookAhead();
    if (feet->IsPending() || feet->Remaining() > near)
        return;
    if (sparks) {
        sparks->GetTransform().SetPosition(Position() + Vec3{0, 0.3f, 0});
        sparks->Play();
    }
    GoOn();
}

void CWalker::GoOn() {
    if (!feet || goals.empty())
        return;
    // The counter only grows and the remainder wraps it: with 3 goals, a count of 3 leads back to
    // goal 0.
    feet->GoTo(goals[static_cast<size_t>(next) % goals.size()]);
    next++;
}

void CWalker::LookAhead() {
    Vec3 way = feet->Velocity();
    // Without the height the figure stays upright on slopes.
    way.y = 0;
    if (Length(way) < 0.1f)
        return;
    Transform& body = GetTransform();
    body.SetRotation(Slerp(body.Rotation(), LookRotation(way), turning * Time::Delta()));
}
