#include "platform/physics/Colliders.h"
#include <BulletCollision/BroadphaseCollision/btDbvt.h>
#include <bit>

namespace {
struct Tree {
    btDbvt nodes;
    int fresh = 0; // colliders added since the tree was last balanced
};
// One tree per layer: shots search only a few layers, and most of a room is on others.
std::array<Tree, 32> trees;
std::vector<Collider*> waiting;

// Visits the trees of these layers until `visit` returns false.
template <class F> void ForEachTree(LayerMask layers, F visit) {
    for (uint32_t left = layers.bits; left; left &= left - 1)
        if (const btDbvtNode* root = trees[static_cast<size_t>(std::countr_zero(left))].nodes.m_root)
            if (!visit(root))
                return;
}

// A stack of tree nodes that are still to be visited. Its memory is reused.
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

btDbvtVolume VolumeAround(const Shape& shape, float margin) {
    Vec3 reach = shape.Reach() + Vec3{margin, margin, margin};
    return btDbvtVolume::FromMM(ToBullet(shape.center - reach), ToBullet(shape.center + reach));
}

// Ray against bounding box. Written out for speed, since each ray calls it a dozen times.
bool HitsBox(const btDbvtVolume& bounds, const Vec3& from, const Vec3& inverse, float most) {
    const btVector3 &low = bounds.Mins(), &high = bounds.Maxs();
    float x1 = (low.x() - from.x) * inverse.x, x2 = (high.x() - from.x) * inverse.x;
    float y1 = (low.y() - from.y) * inverse.y, y2 = (high.y() - from.y) * inverse.y;
    float z1 = (low.z() - from.z) * inverse.z, z2 = (high.z() - from.z) * inverse.z;
    float enter = std::max({0.0f, std::min(x1, x2), std::min(y1, y2), std::min(z1, z2)});
    float leave = std::min({most, std::max(x1, x2), std::max(y1, y2), std::max(z1, z2)});
    return enter <= leave;
}
} // namespace

void Colliders::Add(Collider& collider) {
    collider.shape = collider.GetShape();
    collider.layer = collider.GetObject().Layer() & 31;
    Tree& tree = trees[static_cast<size_t>(collider.layer)];
    collider.leaf = tree.nodes.insert(VolumeAround(collider.shape, 0), &collider);
    tree.fresh++;
}

void Colliders::Remove(Collider& collider) {
    if (std::exchange(collider.isWaiting, false))
        std::erase(waiting, &collider);
    if (void* leaf = std::exchange(collider.leaf, nullptr))
        trees[static_cast<size_t>(collider.layer)].nodes.remove(static_cast<btDbvtNode*>(leaf));
}

void Colliders::Change(Collider& collider) {
    if (collider.leaf && !std::exchange(collider.isWaiting, true))
        waiting.push_back(&collider);
}

void Colliders::ApplyChanges(Collider& collider) {
    collider.isWaiting = false;
    if (collider.layer != (collider.GetObject().Layer() & 31)) {
        Remove(collider);
        return Add(collider);
    }
    collider.shape = collider.GetShape();
    auto* leaf = static_cast<btDbvtNode*>(collider.leaf);
    // Enlarge the bounds of moving colliders, so that the tree changes less often.
    if (!leaf->volume.Contain(VolumeAround(collider.shape, 0))) {
        btDbvtVolume wide = VolumeAround(collider.shape, 0.25f);
        trees[static_cast<size_t>(collider.layer)].nodes.update(leaf, wide);
    }
}

void Colliders::ApplyChanges() {
    for (Collider* collider : waiting)
        ApplyChanges(*collider);
    waiting.clear();
    // Rooms add their colliders wall by wall, which gives an unbalanced tree: without this, rays take three times as
    // many steps.
    constexpr int few = 64;
    // Larger groups of colliders are split first, because the library merges a group in cubic time.
    constexpr int largestGroup = 16;
    for (Tree& tree : trees)
        if (tree.nodes.m_leaves > few && tree.fresh > tree.nodes.m_leaves / 4) {
            tree.nodes.optimizeTopDown(largestGroup);
            tree.fresh = 0;
        }
}

void Colliders::FindInBox(const Vec3& low, const Vec3& high, LayerMask layers, std::vector<Collider*>& found) {
    ApplyChanges();
    found.clear();
    btDbvtVolume region = btDbvtVolume::FromMM(ToBullet(low), ToBullet(high));
    ForEachTree(layers, [&](const btDbvtNode* root) {
        Open open(root);
        while (const btDbvtNode* node = open.Take()) {
            if (!Intersect(node->volume, region))
                continue;
            if (node->isinternal()) {
                open.Add(node->childs[0]);
                open.Add(node->childs[1]);
            } else if (auto* collider = static_cast<Collider*>(node->data); collider->IsAlive()) {
                found.push_back(collider);
            }
        }
        return true;
    });
}

void Colliders::RayCast(const Vec3& from, const Vec3& ray, LayerMask layers, void* context, Visit visit) {
    ApplyChanges();
    auto inverse = [](float x) { return std::abs(x) > 1e-20f ? 1 / x : 1e20f; };
    Vec3 inverses{inverse(ray.x), inverse(ray.y), inverse(ray.z)};
    float most = 1;
    ForEachTree(layers, [&](const btDbvtNode* root) {
        Open open(root);
        while (const btDbvtNode* node = open.Take()) {
            if (!HitsBox(node->volume, from, inverses, most))
                continue;
            if (node->isinternal()) {
                open.Add(node->childs[0]);
                open.Add(node->childs[1]);
                continue;
            }
            auto* collider = static_cast<Collider*>(node->data);
            if (!collider->IsAlive())
                continue;
            auto touch = Enter(collider->shape, from, ray);
            if (touch && touch->fraction <= most && (most = visit(context, *collider, *touch)) <= 0)
                return false;
        }
        return true;
    });
}
