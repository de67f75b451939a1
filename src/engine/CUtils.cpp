/*
 * Helpers for horizontal vectors, object lookup and ray hits. The hit iterator is set up by Init
 * and then advanced by MoveNext, which selects the nearest remaining hit on each step and marks it
 * in a bit mask.
 */
#include "engine/CUtils.h"
#include "engine/CExtension.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Transform.h"
#include <cmath>

Vec3 CUtils::HorizontalVec3(Vec3 v) { return {v.x, 0, v.z}; }

float CUtils::HorizontalDistance(Vec3 a, Vec3 b) {
    float x = a.x - b.x, z = a.z - b.z;
    return std::sqrt(x * x + z * z);
}

void CUtils::SetActive(SceneObject& target, bool state) { CExtension::SetActiveObject(target, state); }

bool CUtils::IsInLayerMask(int layer, LayerMask layerMask) { return layerMask.Has(layer); }

SceneObject* CUtils::FindChild(Transform* parent, std::string_view name) {
    if (!parent)
        return nullptr;
    for (int i = 0; i < parent->ChildCount(); i++)
        if (parent->Child(i)->Name() == name)
            return &parent->Child(i)->GetObject();
    // Reached only if no direct child matches, so a child wins over a deeper descendant of the
    // same name.
    for (int i = parent->ChildCount(); i-- > 0;)
        if (SceneObject* found = FindChild(parent->Child(i), name))
            return found;
    return nullptr;
}

void CUtils::CSortedHitsEnmuerator::Init(const RayHit* hits, int length, Vec3 from) {
    array = hits;
    // The mask has 64 bits, one for each hit.
    lenght = std::min(length, 64);
    rootPos = from;
    bannedIndexes = 0;
    steppesCounter = 0;
}

bool CUtils::CSortedHitsEnmuerator::MoveNext() {
    Current = nullptr;
    if (++steppesCounter > lenght)
        return false;
    int nearest = 0;
    float shortest = 0;
    for (int i = 0; i < lenght; i++) {
        if (bannedIndexes >> i & 1)
            continue;
        Vec3 offset = array[i].point - rootPos;
        // Squared distances give the same order without a square root. For 9, 4 and 16 the hits
        // come as indexes 1, 0, 2, and the mask grows to 2, 3, 7. On a tie the lower index comes
        // first.
        float distance = Dot(offset, offset);
        if (!Current || distance < shortest) {
            Current = &array[i];
            nearest = i;
            shortest = distance;
        }
    }
    // The 64-bit one is needed because shifting an int by 32 or more is undefined.
    bannedIndexes |= uint64_t(1) << nearest;
    return true;
}
