#pragma once
#include "platform/core/OrderedMap.h"
#include <span>
#include <string>

class Mesh;
class MeshRenderer;
class SkinRenderer;
class Transform;

// Merges a body and its clothes into one skinned mesh: one draw call, one skeleton.
class CMeshCombiner {
public:
    struct SMeshToBind {
        MeshRenderer* renderer = nullptr;
        Transform* parent = nullptr; // the bone that carries it
    };
    // Rigid pieces follow one bone, skinned pieces the body's bones of the same names. Pieces may belong to templates.
    // The caller owns the new mesh.
    static Mesh* CombineMeshes(SkinRenderer& target, std::span<const SMeshToBind> renderers,
                               std::span<SkinRenderer* const> skinnedRenderers);
    static OrderedMap<std::string, int> GetBonesAndIdsDb(const SkinRenderer& renderer);
};
