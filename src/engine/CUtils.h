#pragma once
#include "platform/scene/SceneObject.h"

struct RayHit;

namespace CUtils {
Vec3 HorizontalVec3(Vec3 v);
float HorizontalDistance(Vec3 a, Vec3 b); // ignores heights
void SetActive(SceneObject& target, bool state);
bool IsInLayerMask(int layer, LayerMask layerMask);

// The nearest descendant with this name: a child if possible, otherwise a search in the subtree of each child, the last
// child first.
SceneObject* FindChild(Transform* parent, std::string_view name);
template <class T> T* FindChild(Transform* parent, std::string_view name) {
    SceneObject* found = FindChild(parent, name);
    return found ? found->Get<T>() : nullptr;
}

// Iterates over the hits of a ray from the nearest to the farthest, without sorting or copying them.
class CSortedHitsEnmuerator {
public:
    // Uses only the first 64 hits. The array must outlive the iteration.
    void Init(const RayHit* array, int length, Vec3 rootPos);
    bool MoveNext();
    const RayHit* Current = nullptr; // null before the first and after the last hit

private:
    const RayHit* array = nullptr;
    int lenght = 0;
    int steppesCounter = 0;
    uint64_t bannedIndexes = 0; // one bit for each hit that was already returned
    Vec3 rootPos;
};
} // namespace CUtils
