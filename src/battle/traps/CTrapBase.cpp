/*
 * Switches a trap's collider, animations and extra objects with its room. Creation leaves the trap
 * disabled; activation registers the collider and starts the animations, and completion takes the
 * collider away and can let the animations run down. Subclasses provide the collider and, if
 * others must find it in the grid, report its position through UpdateGridEntry.
 */
#include "battle/traps/CTrapBase.h"
#include "battle/Battle.h"
#include "battle/grid/CCollisionHashGetter.h"
#include "battle/grid/CCollisionsDetector.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"

DESCRIBE(CTrapBase, CExtendedBehaviour)
    FIELDS(collisionRadius, collisionRadiusInNodes, collisionMask, damage, force, handleAnimSpeed,
           objectsToDisableOnActive)
END

CTrapBase::CTrapBase() : collisionHashCode(CCollisionHashGetter::Get()) {}

void CTrapBase::OnCreate() {
    for (ClipPlayer* anim : AllInChildren<ClipPlayer>(true))
        anims.emplace_back(anim);
    SetObjectsActive(false);
    SetEnabled(false);
}

void CTrapBase::OnDestroy() { SetDangerous(false); }
void CTrapBase::OnReturnToPool() { gridEntry.reset(); }

void CTrapBase::OnRoomActivate(bool state) {
    SetDangerous(state);
    if (state)
        SetObjectsActive(true);
    SetActiveAnim(state);
    SetEnabled(state);
}

void CTrapBase::OnRoomComplete() {
    SetDangerous(false);
    SetObjectsActive(false);
    if (handleAnimSpeed)
        StartRoutine(SlowDown());
    SetEnabled(false);
}

void CTrapBase::SetDangerous(bool state) {
    if (CCollisionsDetector* detector = CurrentBattle::CollisionsDetector()) {
        if (state)
            detector->RegisterIIAmCollider(Collider());
        else
            detector->UnregisterIIAmCollider(Collider());
    }
    if (!state)
        gridEntry.reset(); // others would still find it in the grid
}

void CTrapBase::UpdateGridEntry(Vec3 position) {
    // Made on first use, and again after SetDangerous(false) or a return to the pool has dropped
    // it.
    if (!gridEntry)
        gridEntry = std::make_unique<CGridEntry>(Collider());
    gridEntry->MoveTo(position, 0);
}

void CTrapBase::SetObjectsActive(bool state) {
    for (auto& object : objectsToDisableOnActive)
        if (object)
            object->SetActive(state);
}

void CTrapBase::SetActiveAnim(bool state) {
    for (auto& anim : anims)
        if (anim)
            anim->SetEnabled(state);
    // SlowDown leaves the clips at speed 0, so they need their full speed back.
    if (state && handleAnimSpeed)
        SetAnimSpeed(1);
}

void CTrapBase::SetAnimSpeed(float speed) {
    for (auto& anim : anims)
        if (anim)
            for (ClipState& state : anim->States())
                state.speed = speed;
}

Routine CTrapBase::SlowDown() {
    for (float t = 0; t < 1;) {
        t += Time::Delta();
        // With frames of 0.4 seconds the speeds are 0.6, 0.2 and 0; max keeps the last step, 1 -
        // 1.2, from going negative.
        SetAnimSpeed(std::max(0.0f, 1 - t));
        co_await NextFrame();
    }
    SetActiveAnim(false);
}
