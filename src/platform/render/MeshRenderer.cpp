/*
 * Adds its mesh to the draw list as a single instance, unless the mesh is missing, empty or out of
 * view.
 */
#include "platform/render/MeshRenderer.h"
#include "platform/render/DrawList.h"
#include "platform/render/VolumeLooks.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(MeshRenderer, Renderer)
    FIELDS(mesh)
END

void MeshRenderer::Collect(DrawList& list) {
    const Mesh* drawn = GetMesh();
    const Mat4& toWorld = GetTransform().ToWorld();
    if (!drawn || drawn->positions.empty() || !list.View().Sees(*drawn, toWorld))
        return;
    VolumeLook look = LookOf(*this);
    look.isRaised = !drawn->outline.empty();
    // AddVolume is asked for one matrix, and the transform is written into that place.
    list.AddVolume(*drawn, 1, look, GetMaterial(), &Values())[0] = toWorld;
}
