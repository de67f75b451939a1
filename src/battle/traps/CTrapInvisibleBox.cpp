/*
 * Ties the trap to the pool instead of a room: taking it out activates it, returning it
 * deactivates it.
 */
#include "battle/traps/CTrapInvisibleBox.h"

DESCRIBE(CTrapInvisibleBox, CTrapWithBoxCollider)
END

void CTrapInvisibleBox::OnGetFromPool() {
    colliderPosition = Position();
    OnRoomActivate(true);
}

void CTrapInvisibleBox::OnReturnToPool() {
    CTrapWithBoxCollider::OnReturnToPool();
    OnRoomActivate(false);
}
