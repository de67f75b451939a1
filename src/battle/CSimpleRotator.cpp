/*
 * Turns the object about the authored axis each frame, scaled by frame time; a longer axis vector
 * turns it faster.
 */
#include "battle/CSimpleRotator.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CSimpleRotator, CExtendedBehaviourBase)
    FIELDS(speed, axis)
END

void CSimpleRotator::OnUpdate() { GetTransform().Turn(axis * (speed * Time::Delta())); }
