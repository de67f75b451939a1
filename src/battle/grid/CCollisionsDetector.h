#pragma once
#include "battle/grid/CRoomGrid.h"
#include "engine/CExtendedBehaviour.h"
#include <array>

class IIHaveCollider;

// Finds all colliders in the room that touch each other, and notifies both at their intervals.
class CCollisionsDetector final : public CExtendedBehaviour {
    DESCRIBED(CCollisionsDetector)

public:
    static constexpr float MIN_TIME_BETWEEN_COLLISON_EVENTS = 0.5f;
    static constexpr float MIN_TIME_BETWEEN_COLLISON_DAMAGE = 2;

    void RegisterIIAmCollider(IIHaveCollider& collider);
    // Call this before a collider is destroyed.
    void UnregisterIIAmCollider(IIHaveCollider& collider);
    void Pass(float time); // one search with its callbacks; called in every frame

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct Registered {
        IIHaveCollider* collider; // null: unregistered
        bool isSphere;
    };
    // `collider` was found, `other` has searched.
    struct SCollisionRecord {
        IIHaveCollider* collider;
        IIHaveCollider* other;
        uint64_t pair; // both hash codes, the smaller one first
        float minDamageTime, minCollisionTime;
    };
    // Kept for a while after a contact, so it must not refer to the colliders.
    struct SCollisionInfo {
        uint64_t pair;
        float collisionEventTime, collisionDamageTime;
        float minDamageTime, minCollisionTime;
        bool isTouching;
    };

    void Search(const Registered& searching, CRoomGrid& grid);
    void Handle(size_t index, float time);
    SCollisionInfo* FindInfo(uint64_t pair);

    std::vector<Registered> colliders; // in registration order
    std::vector<SCollisionRecord> detected;
    std::vector<SCollisionInfo> collidingObjects;
    std::array<CDistanceNode*, 500> tempDistanceNodes;
};
