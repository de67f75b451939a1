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
    if (!state)
        Velocity = {};
}

void CMovingPlatformBase::OnPhysicsStep() {
    // One second forward, two seconds of rest, one second back.
    float part = Clamp01(2 - std::abs(std::fmod(Time::SinceStart(), 4.0f) - 2));
    Vec3 position = Lerp(x->Position(), y->Position(), part) + Vec3{0, yOffset, 0};
    GetTransform().SetPosition(position);
    Velocity = position - prevPos;
    prevPos = position;
}
