/*
 * Draws a mesh with one matrix per rest pose instead of one for the whole object. Without bones or
 * rest poses it's drawn as a plain mesh.
 */
#include "platform/render/SkinRenderer.h"
#include "platform/render/DrawList.h"
#include "platform/render/VolumeLooks.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(SkinRenderer, MeshRenderer)
    FIELDS(bones)
END

void SkinRenderer::Collect(DrawList& list) {
    const Mesh* drawn = GetMesh();
    if (!drawn || drawn->positions.empty())
        return;
    if (bones.empty() || drawn->restPoses.empty())
        return MeshRenderer::Collect(list);
    const Mat4& toWorld = GetTransform().ToWorld();
    if (!list.View().Sees(*drawn, toWorld, 1.5f))
        return;
    VolumeLook look = LookOf(*this);
    look.isFigure = true;
    auto matrices = list.AddVolume(*drawn, drawn->restPoses.size(), look, GetMaterial(), &Values());
    for (size_t i = 0; i < matrices.size(); i++) {
        const Transform* bone = i < bones.size() ? bones[i].Get() : nullptr;
        // The rest pose takes vertices into the bone's space, then the bone places them in the
        // world. A missing bone leaves them undeformed.
        matrices[i] = bone ? bone->ToWorld() * drawn->restPoses[i] : toWorld;
    }
}
