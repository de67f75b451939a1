/*
 * Keeps the bones in the order of the mesh's rest poses, because Collect pairs both by index.
 */
#pragma once
#include "platform/render/MeshRenderer.h"

// A mesh deformed by bones.
class SkinRenderer : public MeshRenderer {
    DESCRIBED(SkinRenderer)

public:
    virtual std::span<const Ref<Transform>> Bones() const { return bones; }
    // Copies the references, so the caller's span may end afterwards.
    void SetBones(std::span<const Ref<Transform>> newBones) { bones.assign(newBones.begin(), newBones.end()); }
    void Collect(DrawList& list) override;

protected:
    // authored
    std::vector<Ref<Transform>> bones;
};
