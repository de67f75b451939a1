/*
 * Tests a moving sphere against the colliders in the nodes under its path. Init collects the
 * candidates with their distance from the start, and each MoveNext tests the nearest ones left
 * until one is hit or none remain. The candidates are plain pointers, so the colliders have to
 * stay alive until the loop ends or Reset is called.
 */
#include "battle/grid/CTrajectoryHitDetector.h"
#include "battle/Battle.h"
#include "battle/grid/IIHaveCollider.h"
#include "platform/render/Render.h"
#include <limits>

void CTrajectoryHitDetector::GetGridNodesOnTrajectory(Vec3 start, Vec3 end, CNonAllocArray<CDistanceNode*>& output) {
    output.Clear();
    if (CRoomGrid* grid = CurrentBattle::Grid())
        grid->GetNodesBetweenPoints(start, end, output);
}

void CTrajectoryHitDetector::Init(Vec3 startPos, Vec3 endPos, float newRadius, int, LayerMask layerMask,
                                  IIHaveSphereCollider* owner, bool newDebug) {
    Reset();
    start = startPos;
    end = endPos;
    radius = newRadius;
    debug = newDebug;
    // Without an owner, no collider is skipped as the shooter's own, not even one whose
    // CollisionOwner is null.
    const Object* shooter = owner ? owner->CollisionOwner() : nullptr;
    GetGridNodesOnTrajectory(start, end, traversedNodes);
    for (CDistanceNode* node : traversedNodes)
        for (IIHaveCollider* collider : node->colliders) {
            if (!layerMask.Has(collider->CollisionLayer()) || (owner && collider->CollisionOwner() == shooter))
                continue;
            // A collider can be in several of the nodes, but must be tested only once.
            if (FindIn(collidingCandidates, collider, &SCollidingCandidates::collider))
                continue;
            Vec3 offset = collider->ColliderPosition() - start;
            // The distance is squared, whatever the field's name says; this is enough for sorting.
            collidingCandidates.Add({collider, offset.x * offset.x + offset.z * offset.z});
        }
}

bool CTrajectoryHitDetector::MoveNext() {
    while (true) {
        SCollidingCandidates* nearest = nullptr;
        float least = std::numeric_limits<float>::max();
        for (SCollidingCandidates& candidate : collidingCandidates)
            if (candidate.collider && candidate.sqrtDistanceFromOrigin < least) {
                least = candidate.sqrtDistanceFromOrigin;
                nearest = &candidate;
            }
        // Taking the pointer out marks the candidate as tested. This is what lets the next call
        // continue with the rest, and what ends the loop.
        Current = nearest ? std::exchange(nearest->collider, nullptr) : nullptr;
        if (!Current)
            return false;
        // The position is read anew, so movement since Init affects the hit test, but not the
        // order of the candidates.
        Vec3 position = Current->ColliderPosition();
        bool hit = TryHitCollider(HitPoint, start, end, radius, position, Current->Radius());
        if (debug)
            Render::DebugLine(position + Vec3{0, 0.01f, 0}, HitPoint + Vec3{0, 0.01f, 0}, {0, 1, 0, 1});
        if (hit)
            return true;
    }
}

void CTrajectoryHitDetector::Reset() {
    traversedNodes.Clear();
    collidingCandidates.Clear();
    Current = nullptr;
}

bool CTrajectoryHitDetector::TryHitCollider(Vec3& hitPoint, Vec3 start, Vec3 end, float radius, Vec3 colliderPos,
                                            float colliderRadius) {
    Vec3 direction = Normalized(end - start);
    // Projects the collider's centre onto the path. From (0, 0, 0) to (10, 0, 0), a collider at
    // (4, 0, 1) gives the point (4, 0, 0). Its distance is 1, so radii of 0.5 and 0.8 make a hit,
    // as 1 is less than 1.3 squared.
    hitPoint = start + direction * Dot(colliderPos - start, direction);
    // Squared lengths are compared: on a path of length 10, a point 12 units from the start is
    // rejected, as 144 exceeds 100.
    if (SqrLength(start - hitPoint) > SqrLength(start - end))
        return false;
    float reach = radius + colliderRadius;
    return SqrLength(hitPoint - colliderPos) < reach * reach;
}
