/*
 * Runs one collision pass per frame over the registered colliders. Pass lets them update their
 * grid positions, Search collects the touching pairs in `detected`, and Handle notifies both sides
 * at the intervals remembered in `collidingObjects`. Colliders can be unregistered in the middle
 * of a pass, so this only sets pointers to null; the entries themselves are erased at fixed points
 * of the pass.
 */
#include "battle/grid/CCollisionsDetector.h"
#include "battle/Battle.h"
#include "battle/grid/IIHaveCollider.h"
#include "platform/scene/Time.h"

DESCRIBE(CCollisionsDetector, CExtendedBehaviour)
    ORDER(60) // after fighters, traps and projectiles have moved
END

void CCollisionsDetector::OnCreate() { CurrentBattle::Register(*this); }

// Registering twice has no effect. The shape is determined once here, so that Search needs no
// cast.
void CCollisionsDetector::RegisterIIAmCollider(IIHaveCollider& collider) {
    for (const Registered& known : colliders)
        if (known.collider == &collider)
            return;
    colliders.push_back({&collider, dynamic_cast<IIHaveSphereCollider*>(&collider) != nullptr});
}

// Nothing is erased, because Pass may be looping over these lists by index. In a record,
// `collider` is cleared even if `other` is the one that leaves: null there marks the whole record
// as dead.
void CCollisionsDetector::UnregisterIIAmCollider(IIHaveCollider& collider) {
    for (Registered& known : colliders)
        if (known.collider == &collider)
            known.collider = nullptr;
    for (SCollisionRecord& record : detected)
        if (record.collider == &collider || record.other == &collider)
            record.collider = nullptr;
}

void CCollisionsDetector::OnDestroy() {
    colliders.clear();
    detected.clear();
    collidingObjects.clear();
}

// The order of the arguments does not matter, so A finding B and B finding A give the same key.
// Codes 10001 and 10000 put 10000 in the upper half and 10001 in the lower, either way round.
static uint64_t PairOf(const IIHaveCollider& a, const IIHaveCollider& b) {
    auto one = static_cast<uint32_t>(a.CollisionHashCode()), two = static_cast<uint32_t>(b.CollisionHashCode());
    return static_cast<uint64_t>(std::min(one, two)) << 32 | std::max(one, two);
}

void CCollisionsDetector::OnUpdate() { Pass(Time::SinceLevelLoad()); }

void CCollisionsDetector::Pass(float time) {
    // Access by index stays valid if an update registers another collider and the vector grows.
    for (size_t i = 0; i < colliders.size(); i++)
        if (colliders[i].collider)
            colliders[i].collider->EarlyUpdateIIHaveCollider();
    // From here on, the search can use each pointer without a null check.
    std::erase_if(colliders, [](const Registered& one) { return !one.collider; });

    detected.clear();
    if (CRoomGrid* grid = CurrentBattle::Grid())
        for (const Registered& searching : colliders)
            if (searching.collider->Enabled())
                Search(searching, *grid);

    // Handle sets this again for the pairs found in this pass; what remains false has separated.
    for (SCollisionInfo& info : collidingObjects)
        info.isTouching = false;
    // Callbacks may kill, explode and shoot, so they run after the search.
    for (size_t i = 0; i < detected.size(); i++)
        if (detected[i].collider)
            Handle(i, time);
    detected.clear();
    // A pair is remembered after it separates until the longer interval has passed since its last
    // tick. With intervals of 2 and 0.5 seconds and both last events at 10, it stays until 12, so
    // touching again at 11 causes a tick but no new damage tick.
    std::erase_if(collidingObjects, [time](const SCollisionInfo& info) {
        return !info.isTouching &&
               time >= info.collisionEventTime + std::max(info.minDamageTime, info.minCollisionTime);
    });
}

void CCollisionsDetector::Search(const Registered& searching, CRoomGrid& grid) {
    IIHaveCollider& self = *searching.collider;
    const Vec3 position = self.ColliderPosition();
    const LayerMask mask = self.CollisionLayerMask();
    const Object* owner = self.CollisionOwner();
    const float radius = self.Radius();
    int count = grid.GetSurroundingNodes(position, self.RadiusInNodes(), tempDistanceNodes);
    for (int i = 0; i < count; i++)
        for (IIHaveCollider* found : tempDistanceNodes[static_cast<size_t>(i)]->colliders) {
            if (!found->Enabled() || !mask.Has(found->CollisionLayer()) || found->CollisionOwner() == owner)
                continue;
            // Height is ignored: only the distance on the floor counts. A distance equal to the
            // reach is not a contact yet.
            Vec3 offset = found->ColliderPosition() - position;
            float reach = radius + found->Radius();
            if (offset.x * offset.x + offset.z * offset.z >= reach * reach)
                continue;
            // For a box, the circle is only a rough first test. The other centre must also lie
            // within half a side on both axes: with a side of 4, an x offset of 2.5 is rejected.
            if (!searching.isSphere && (std::abs(offset.x) > radius * 0.5f || std::abs(offset.z) > radius * 0.5f))
                continue;
            // A pair comes up again if a collider is in several nodes or if both search for each
            // other. The first find counts, and the found collider's intervals apply.
            uint64_t pair = PairOf(*found, self);
            if (Contains(detected, pair, &SCollisionRecord::pair))
                continue;
            detected.push_back(
                {found, &self, pair, found->MinTimeBetweenCollisionDamage(), found->MinTimebetweenCollisionEvents()});
        }
}

CCollisionsDetector::SCollisionInfo* CCollisionsDetector::FindInfo(uint64_t pair) {
    return FindIn(collidingObjects, pair, &SCollisionInfo::pair);
}

void CCollisionsDetector::Handle(size_t index, float time) {
    // A copy, because callbacks can change or clear `detected`. The entry in the list is still
    // checked before each call, and its index too, since OnDestroy empties the list.
    const SCollisionRecord record = detected[index];
    // A callback may destroy one of the two colliders: then the remaining calls are skipped.
    auto tell = [&](void (IIHaveCollider::*call)(IIHaveCollider&)) {
        if (index < detected.size() && detected[index].collider)
            (record.collider->*call)(*record.other);
        if (index < detected.size() && detected[index].collider)
            (record.other->*call)(*record.collider);
    };
    bool tick = true, damage = true;
    // A new pair gets both ticks at once. A known pair waits for its intervals: after an event at
    // 10 with an interval of 0.5, nothing happens at 10.3, but the next tick is due at 10.5. The
    // two times advance separately, each only when its own tick is due.
    if (SCollisionInfo* info = FindInfo(record.pair)) {
        info->isTouching = true;
        tick = time >= info->collisionEventTime + record.minCollisionTime;
        damage = time >= info->collisionDamageTime + record.minDamageTime;
        if (tick)
            info->collisionEventTime = time;
        if (damage)
            info->collisionDamageTime = time;
    } else {
        collidingObjects.push_back({record.pair, time, time, record.minDamageTime, record.minCollisionTime, true});
    }
    if (tick)
        tell(&IIHaveCollider::OnCollisionTick);
    if (damage)
        tell(&IIHaveCollider::OnCollisionDamageTick);
    tell(&IIHaveCollider::OnCollision);
}
