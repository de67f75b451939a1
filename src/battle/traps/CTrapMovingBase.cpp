/*
 * Moves a trap along path segments at constant speed. The subclass's GoNextPoint picks the next
 * target, and its RecalculateTargetPositions sets both ends before the base times the segment.
 * Physics steps advance the path, while updates only place the moving part, whose position is also
 * the collider's.
 */
#include "battle/traps/CTrapMovingBase.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildContext.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CTrapMovingBase, CTrapWithSphereCollider)
    FIELDS(controlledTransform, pathNodes, speed, startPositionTimeOffset)
    ATTRIBUTES(NEEDED(controlledTransform))
END

void CTrapMovingBase::OnRoomInited() {
    GoNextPoint();
    MoveOn();
}

void CTrapMovingBase::OnRoomActivate(bool state) {
    CTrapWithSphereCollider::OnRoomActivate(state);
    if (state)
        travelStartTime = Time::SinceLevelLoad() - startPositionTimeOffset;
}

// A path segment without a length counts as finished.
float CTrapMovingBase::GetCurrentProgress() const {
    constexpr float walked = 2;
    return travelTime > 0 ? (Time::SinceLevelLoad() - travelStartTime) / travelTime : walked;
}

void CTrapMovingBase::MoveOn() {
    // The time beyond the end isn't carried over: the next segment starts now.
    if (GetCurrentProgress() > 1)
        GoNextPoint();
    Place();
}

void CTrapMovingBase::Place() {
    currentPos = Lerp(startPos, targetPos, GetCurrentProgress());
    controlledTransform->SetPosition(currentPos);
}

void CTrapMovingBase::GoNextPoint() { RecalculateTargetPositions(); }

void CTrapMovingBase::RecalculateTargetPositions() {
    // Six units at speed 2 take 3 seconds. Both ends must be set before, so subclasses call this
    // last.
    travelTime = Distance(startPos, targetPos) / speed;
    travelStartTime = Time::SinceLevelLoad();
}

Vec3 CTrapMovingBase::PathPoint(int index) const {
    const Ref<Transform>& node = pathNodes[static_cast<size_t>(index)];
    return node ? node->Position() : Position();
}

void CTrapMovingBase::OnBuild(BuildContext& context) {
    // The subclasses step between neighbouring points, which takes two, and the speed is a
    // divisor.
    if (pathNodes.size() < 2 || speed <= 0)
        context.Error("A moving trap needs a speed and a path of at least two points", this);
}
