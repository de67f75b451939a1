#pragma once
#include "battle/grid/CRoomGrid.h"
#include "engine/CNonAllocArray.h"

class IIHaveCollider;
class IIHaveSphereCollider;

// Finds the colliders that a projectile hits in one step, nearest first. Each projectile has its own detector.
//
//     detector.Init(from, to, radius, 0, mask, shooter);
//     while (detector.MoveNext()) ... detector.Current, detector.HitPoint
class CTrajectoryHitDetector {
public:
    void Init(Vec3 startPos, Vec3 endPos, float radius, int radiusInNodes, LayerMask layerMask,
              IIHaveSphereCollider* owner, bool debug = false);
    bool MoveNext();
    void Reset();
    void OnReturnToPool() { Reset(); }

    static void GetGridNodesOnTrajectory(Vec3 start, Vec3 end, CNonAllocArray<CDistanceNode*>& output);
    // Whether a sphere moving from start to end touches the collider. `hitPoint`: the nearest point of its path.
    static bool TryHitCollider(Vec3& hitPoint, Vec3 start, Vec3 end, float radius, Vec3 colliderPos,
                               float colliderRadius);

    IIHaveCollider* Current = nullptr;
    Vec3 HitPoint;

private:
    struct SCollidingCandidates {
        IIHaveCollider* collider = nullptr; // null: already tested
        float sqrtDistanceFromOrigin = 0;
    };
    Vec3 start, end;
    float radius = 0;
    bool debug = false;
    CNonAllocArray<CDistanceNode*> traversedNodes{50};
    CNonAllocArray<SCollidingCandidates> collidingCandidates{20};
};
