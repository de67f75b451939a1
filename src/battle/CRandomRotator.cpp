/*
 * Sets a random angle between 0 and 360 degrees on each axis at the start, then turns by speed
 * times frame time, whatever the frame rate.
 */
#include "battle/CRandomRotator.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CRandomRotator, CExtendedBehaviourBase)
    FIELDS(speed)
END

void CRandomRotator::OnStart() {
    Vec3 turn;
    for (int axis = 0; axis < 3; axis++)
        turn[axis] = Random::Range(0.0f, 360.0f);
    GetTransform().SetLocalEuler(turn);
}

void CRandomRotator::OnUpdate() { GetTransform().Turn(Vec3{1, 1, 1} * (speed * Time::Delta())); }
