/*
 * Derives the platform's position from the clock alone, so frame updates and physics steps can
 * both set it without adding up movement, while the physics step also measures Velocity.
 */
#include "battle/CMovingPlatformBase.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CMovingPlatformBase, CExtendedBehaviourBase)
    FIELDS(x, y, yOffset)
    ATTRIBUTES(NEEDED(x, y))
    HANDLERS(SetActive)
END

void CMovingPlatformBase::OnCreate() { prevPos = Position(); }

void CMovingPlatformBase::SetActive(bool state) {
    SetEnabled(state);
    // Otherwise a stopped platform would keep the Velocity of its last step.
    if (!state)
        Velocity = {};
}

void CMovingPlatformBase::OnPhysicsStep() {
    UpdatePosition();
    Velocity = Position() - prevPos;
    // Must follow the subtraction, or Velocity would come out as zero.
    prevPos = Position();
}

// One second forward, two seconds of rest, one second back.
void CMovingPlatformBase::UpdatePosition() {
    const auto moment = static_cast<float>(std::fmod(Time::SinceStart(), 4));
    // At moment 0.5 this is 0.5, from 1 to 3 the clamp holds it at 1, and at 3.5 it is 0.5 again.
    const float part = Clamp01(2 - std::abs(moment - 2));
    GetTransform().SetPosition(Lerp(x->Position(), y->Position(), part) + Vec3{0, yOffset, 0});
}
