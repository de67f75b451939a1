#pragma once
#include "platform/scene/SceneObject.h"

struct RayHit;

namespace CUtils {
Vec3 HorizontalVec3(Vec3 v);
float HorizontalDistance(Vec3 a, Vec3 b); // heights don't count
void SetActive(SceneObject& target, bool state);
bool IsInLayerMask(int layer, LayerMask layerMask);

// The nearest descendant of this name: a child, else the same in the subtree of each child, the last one first.
SceneObject* FindChild(Transform* parent, std::string_view name);
template <class T> T* FindChild(Transform* parent, std::string_view name) {
    SceneObject* found = FindChild(parent, name);
    return found ? found->Get<T>() : nullptr;
}

// Gives the hits of one ray or sweep from the nearest on, without sorting or copying them.
class CSortedHitsEnmuerator {
public:
    // Looks at the first 64. The hits must outlive the walk.
    void Init(const RayHit* array, int length, Vec3 rootPos);
    bool MoveNext();
    const RayHit* Current = nullptr; // null before the first and after the last

private:
    const RayHit* array = nullptr;
    int lenght = 0;
    int steppesCounter = 0;
    uint64_t bannedIndexes = 0; // a bit for each hit that was given
    Vec3 rootPos;
};
} // namespace CUtils
