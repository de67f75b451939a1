#include "platform/physics/Colliders.h"
#include <BulletCollision/BroadphaseCollision/btDbvt.h>

namespace {
struct {
    btDbvt tree;
    std::vector<Collider*> waiting;
    int fresh = 0; // since the tree was balanced
} all;

// What a walk through the tree has still to look at.
class Open {
public:
    explicit Open(const btDbvtNode* root) { Add(root); }
    const btDbvtNode* Take() { return count > 0 ? nodes[--count] : nullptr; }
    void Add(const btDbvtNode* node) {
        if (count == nodes.size())
            nodes.resize(count * 2);
        nodes[count++] = node;
    }

private:
    static inline std::vector<const btDbvtNode*> nodes = std::vector<const btDbvtNode*>(128);
    size_t count = 0;
};

btVector3 ToBullet(const Vec3& v) { return {v.x, v.y, v.z}; }

btDbvtVolume Bounds(const Shape& shape, float margin) {
    Vec3 reach = shape.Reach() + Vec3{margin, margin, margin};
    return btDbvtVolume::FromMM(ToBullet(shape.center - reach), ToBullet(shape.center + reach));
}

// Written out, since every ray asks this a dozen times.
bool Meets(const btDbvtVolume& bounds, const Vec3& from, const Vec3& inverse, float most) {
    const btVector3 &low = bounds.Mins(), &high = bounds.Maxs();
    float x1 = (low.x() - from.x) * inverse.x, x2 = (high.x() - from.x) * inverse.x;
    float y1 = (low.y() - from.y) * inverse.y, y2 = (high.y() - from.y) * inverse.y;
    float z1 = (low.z() - from.z) * inverse.z, z2 = (high.z() - from.z) * inverse.z;
    float enter = std::max({0.0f, std::min(x1, x2), std::min(y1, y2), std::min(z1, z2)});
    float leave = std::min({most, std::max(x1, x2), std::max(y1, y2), std::max(z1, z2)});
    return enter <= leave;
}

bool Counts(const Collider& collider, LayerMask layers) {
    return layers.Has(collider.GetObject().Layer()) && collider.IsAlive();
}
} // namespace

void Colliders::Add(Collider& collider) {
    collider.shape = collider.GetShape();
    collider.leaf = all.tree.insert(Bounds(collider.shape, 0), &collider);
    all.fresh++;
}

void Colliders::Remove(Collider& collider) {
    if (std::exchange(collider.isWaiting, false))
        std::erase(all.waiting, &collider);
    if (void* leaf = std::exchange(collider.leaf, nullptr))
        all.tree.remove(static_cast<btDbvtNode*>(leaf));
}

void Colliders::Change(Collider& collider) {
    if (collider.leaf && !std::exchange(collider.isWaiting, true))
        all.waiting.push_back(&collider);
}

void Colliders::Settle() {
    for (Collider* collider : all.waiting) {
        collider->isWaiting = false;
        collider->shape = collider->GetShape();
        auto* leaf = static_cast<btDbvtNode*>(collider->leaf);
        // What moves gets some air round it, so that the tree changes less often.
        if (!leaf->volume.Contain(Bounds(collider->shape, 0))) {
            btDbvtVolume wide = Bounds(collider->shape, 0.25f);
            all.tree.update(leaf, wide);
        }
    }
    all.waiting.clear();
    // Rooms come in the order in which they were built, wall by wall: left as it grew, the tree costs each ray three
    // times as many steps.
    constexpr int few = 64;
    if (all.fresh > few && all.fresh > all.tree.m_leaves / 4) {
        all.tree.optimizeTopDown();
        all.fresh = 0;
    }
}

void Colliders::Within(const Vec3& low, const Vec3& high, LayerMask layers, std::vector<Collider*>& found) {
    Settle();
    found.clear();
    if (!all.tree.m_root)
        return;
    btDbvtVolume region = btDbvtVolume::FromMM(ToBullet(low), ToBullet(high));
    Open open(all.tree.m_root);
    while (const btDbvtNode* node = open.Take()) {
        if (!Intersect(node->volume, region))
            continue;
        if (node->isinternal()) {
            open.Add(node->childs[0]);
            open.Add(node->childs[1]);
        } else if (auto* collider = static_cast<Collider*>(node->data); Counts(*collider, layers)) {
            found.push_back(collider);
        }
    }
}

void Colliders::Along(const Vec3& from, const Vec3& way, LayerMask layers, void* context, Visit visit) {
    Settle();
    if (!all.tree.m_root)
        return;
    auto inverse = [](float x) { return std::abs(x) > 1e-20f ? 1 / x : 1e20f; };
    Vec3 inverses{inverse(way.x), inverse(way.y), inverse(way.z)};
    float most = 1;
    Open open(all.tree.m_root);
    while (const btDbvtNode* node = open.Take()) {
        if (!Meets(node->volume, from, inverses, most))
            continue;
        if (node->isinternal()) {
            open.Add(node->childs[0]);
            open.Add(node->childs[1]);
            continue;
        }
        auto* collider = static_cast<Collider*>(node->data);
        if (!Counts(*collider, layers))
            continue;
        auto touch = Enter(collider->shape, from, way);
        if (touch && touch->fraction <= most && (most = visit(context, *collider, *touch)) <= 0)
            return;
    }
}
