#include "platform/physics/Colliders.h"
#include <BulletCollision/BroadphaseCollision/btDbvt.h>

namespace {
struct {
    btDbvt tree;
    std::vector<Collider*> waiting;
    std::vector<const btDbvtNode*> open; // of the walk through the tree
} all;

btVector3 ToBullet(const Vec3& v) { return {v.x, v.y, v.z}; }

btDbvtVolume Bounds(const Shape& shape, float margin) {
    Vec3 reach = shape.Reach() + Vec3{margin, margin, margin};
    return btDbvtVolume::FromMM(ToBullet(shape.center - reach), ToBullet(shape.center + reach));
}

bool Meets(const btDbvtVolume& bounds, const Vec3& from, const Vec3& inverse, float most) {
    float enter = 0, leave = most;
    for (int axis = 0; axis < 3; ++axis) {
        float a = (bounds.Mins()[axis] - from[axis]) * inverse[axis];
        float b = (bounds.Maxs()[axis] - from[axis]) * inverse[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    return enter <= leave;
}

bool Counts(const Collider& collider, LayerMask layers) {
    return layers.Has(collider.GetObject().Layer()) && collider.IsAlive();
}
} // namespace

void Colliders::Add(Collider& collider) {
    collider.shape = collider.GetShape();
    collider.leaf = all.tree.insert(Bounds(collider.shape, 0), &collider);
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
}

void Colliders::Within(const Vec3& low, const Vec3& high, LayerMask layers, std::vector<Collider*>& found) {
    Settle();
    found.clear();
    if (!all.tree.m_root)
        return;
    btDbvtVolume region = btDbvtVolume::FromMM(ToBullet(low), ToBullet(high));
    all.open.assign(1, all.tree.m_root);
    while (!all.open.empty()) {
        const btDbvtNode* node = all.open.back();
        all.open.pop_back();
        if (!Intersect(node->volume, region))
            continue;
        if (node->isinternal())
            all.open.insert(all.open.end(), {node->childs[0], node->childs[1]});
        else if (auto* collider = static_cast<Collider*>(node->data); Counts(*collider, layers))
            found.push_back(collider);
    }
}

void Colliders::Along(const Vec3& from, const Vec3& way, LayerMask layers, void* context, Visit visit) {
    Settle();
    if (!all.tree.m_root)
        return;
    auto inverse = [](float x) { return std::abs(x) > 1e-20f ? 1 / x : 1e20f; };
    Vec3 inverses{inverse(way.x), inverse(way.y), inverse(way.z)};
    float most = 1;
    all.open.assign(1, all.tree.m_root);
    while (!all.open.empty()) {
        const btDbvtNode* node = all.open.back();
        all.open.pop_back();
        if (!Meets(node->volume, from, inverses, most))
            continue;
        if (node->isinternal()) {
            all.open.insert(all.open.end(), {node->childs[0], node->childs[1]});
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
