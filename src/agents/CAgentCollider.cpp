/*
 * Ties a fighter to the collision grid. Init binds the owner and must come first; each early
 * update then takes the owner's position and moves the grid entry there, and collisions that are
 * reported go on to the owner.
 */
#include "agents/CAgentCollider.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "battle/grid/CCollisionHashGetter.h"
#include "battle/grid/CCollisionsDetector.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAgentCollider, CExtendedBehaviour)
    FIELDS(radius, groudOffset, radiusInNodes, mask)
END

void CAgentCollider::Init(CAgent* newOwner) {
    collisionHashCode = CCollisionHashGetter::Get();
    owner = newOwner;
    // The default layer is remembered so that it can be restored after SetLayer.
    collisionLayer = defaultLayer = GetObject().Layer();
    UpdatePosition();
}

void CAgentCollider::Register() {
    if (CCollisionsDetector* detector = CurrentBattle::CollisionsDetector())
        detector->RegisterIIAmCollider(*this);
}
void CAgentCollider::Unregister() {
    if (CCollisionsDetector* detector = CurrentBattle::CollisionsDetector())
        detector->UnregisterIIAmCollider(*this);
}
// The detector was given this very object, so it has to let go before the memory does.
void CAgentCollider::OnDestroy() { Unregister(); }

// Leaves only the grid; the registration with the detector stays.
void CAgentCollider::OnOwnerDie() { gridEntry.Leave(); }

Object* CAgentCollider::CollisionOwner() const { return owner.Get(); }
IIHaveHitZone* CAgentCollider::HizoneOwner() const { return owner.Get(); }

void CAgentCollider::UpdatePosition() {
    if (owner)
        colliderPosition = owner->GetTransform().Position() + Vec3{0, groudOffset, 0};
}

void CAgentCollider::EarlyUpdateIIHaveCollider() {
    // Comes first, as the grid entry is placed by this position.
    UpdatePosition();
    gridEntry.MoveTo(colliderPosition, radiusInNodes);
}

void CAgentCollider::OnCollisionTick(IIHaveCollider& other) {
    if (owner)
        owner->OnCollisionTick(other);
}
void CAgentCollider::OnCollisionDamageTick(IIHaveCollider& other) {
    if (owner)
        owner->OnCollisionDamageTick(other);
}
void CAgentCollider::OnCollision(IIHaveCollider& other) {
    if (owner)
        owner->OnCollision(other);
}
