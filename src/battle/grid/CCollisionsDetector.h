#pragma once
#include "battle/grid/CRoomGrid.h"
#include "engine/CExtendedBehaviour.h"
#include <array>

class IIHaveCollider;

// Finds in each frame who touches whom in the room, and tells both at their intervals.
class CCollisionsDetector final : public CExtendedBehaviour {
    DESCRIBED(CCollisionsDetector)

public:
    static constexpr float MIN_TIME_BETWEEN_COLLISON_EVENTS = 0.5f;
    static constexpr float MIN_TIME_BETWEEN_COLLISON_DAMAGE = 2;

    void RegisterIIAmCollider(IIHaveCollider& collider);
    // Before a collider ends: nobody calls it from then on.
    void UnregisterIIAmCollider(IIHaveCollider& collider);
    void Pass(float time); // one search and its callbacks; runs in every frame

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct Registered {
        IIHaveCollider* collider; // null: gone
        bool isSphere;
    };
    // The one that was found, and the one that searched.
    struct SCollisionRecord {
        IIHaveCollider* collider;
        IIHaveCollider* other;
        uint64_t pair; // the two codes, the smaller one first
        float minDamageTime, minCollisionTime;
    };
    // Outlives the colliders for a while, so it knows them by their codes only.
    struct SCollisionInfo {
        uint64_t pair;
        float collisionEventTime, collisionDamageTime;
        float minDamageTime, minCollisionTime;
        bool isTouching;
    };

    void Search(const Registered& searching, CRoomGrid& grid);
    void Handle(size_t place, float time);
    SCollisionInfo* FindInfo(uint64_t pair);

    std::vector<Registered> colliders; // in the order of registration
    std::vector<SCollisionRecord> detected;
    std::vector<SCollisionInfo> collidingObjects;
    std::array<CDistanceNode*, 500> tempDistanceNodes;
};
