/*
 * Builds one skinned mesh from a body and its clothes. Bones are matched by name, the pieces are
 * copied and given the body's bone indices, and the merged result replaces the target's mesh. As
 * that mesh is also the first piece, a second call on the same target adds to the clothes already
 * merged.
 */
#include "agents/animation/CMeshCombiner.h"
#include "platform/render/SkinRenderer.h"
#include "platform/scene/Transform.h"

OrderedMap<std::string, int> CMeshCombiner::GetBonesAndIdsDb(const SkinRenderer& renderer) {
    OrderedMap<std::string, int> bones;
    // A bone's number is its position in the renderer's list, starting at 0.
    for (const Ref<Transform>& bone : renderer.Bones())
        bones.Add(std::string(bone->Name()), static_cast<int>(bones.Size()));
    return bones;
}

Mesh* CMeshCombiner::CombineMeshes(SkinRenderer& target, std::span<const SMeshToBind> renderers,
                                   std::span<SkinRenderer* const> skinnedRenderers) {
    OrderedMap<std::string, int> bones = GetBonesAndIdsDb(target);
    Mat4 toLocal = target.GetTransform().ToLocal();
    std::vector<std::unique_ptr<Mesh>> weighted; // copies with the target's bone indices
    std::vector<MeshPiece> pieces{{target.GetMesh(), {}}};

    for (SkinRenderer* part : skinnedRenderers) {
        if (!part->GetMesh())
            continue;
        std::vector<uint8_t> indices;
        // Translates the part's bone numbers into the body's: if the part's bone 0 is the body's
        // bone 5, index 0 becomes 5. Indices are single bytes, so they reach only to 255.
        for (const Ref<Transform>& bone : part->Bones())
            indices.push_back(static_cast<uint8_t>(bones.At(bone->Name())));
        Mesh& mesh = *weighted.emplace_back(Copy(part->GetMesh()));
        for (BoneWeight& weight : mesh.weights)
            for (uint8_t& bone : weight.bones)
                bone = indices.at(bone);
        pieces.push_back({&mesh, toLocal * part->GetTransform().ToWorld()});
    }
    for (const SMeshToBind& part : renderers) {
        if (!part.renderer->GetMesh())
            continue;
        Mesh& mesh = *weighted.emplace_back(Copy(part.renderer->GetMesh()));
        mesh.weights.assign(mesh.positions.size(),
                            {.bones = {static_cast<uint8_t>(bones.At(part.parent->Name()))}, .weights = {1}});
        // The piece's own matrix serves as its offset from the bone, then the result is brought
        // into the target's space.
        pieces.push_back({&mesh, toLocal * part.parent->ToWorld() * part.renderer->GetTransform().ToWorld()});
    }

    Mesh* merged = Mesh::Merge(pieces);
    merged->ComputeBounds();
    target.SetMesh(merged);
    return merged;
}
