#pragma once
#include "platform/core/OrderedMap.h"
#include <span>
#include <string>

class Mesh;
class MeshRenderer;
class SkinRenderer;
class Transform;

// Makes one skin of a body and everything that it wears, so that it is drawn at once and bent by one skeleton.
class CMeshCombiner {
public:
    struct SMeshToBind {
        MeshRenderer* renderer = nullptr;
        Transform* parent = nullptr; // the bone that carries it
    };
    // Stiff pieces follow their bone, skinned ones the body's bones of the same names. Pieces may be parts of
    // templates. The new mesh belongs to the caller.
    static Mesh* CombineMeshes(SkinRenderer& target, std::span<const SMeshToBind> renderers,
                               std::span<SkinRenderer* const> skinnedRenderers);
    static OrderedMap<std::string, int> GetBonesAndIdsDb(const SkinRenderer& renderer);
};
