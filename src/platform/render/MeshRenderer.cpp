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
    if (!drawn || drawn->positions.empty())
        return;
    const Mat4& toWorld = GetTransform().ToWorld();
    if (!list.View().Sees(toWorld.Point(drawn->bounds.Center()), Length(toWorld.Direction(drawn->bounds.Extent()))))
        return;
    VolumeLook look = LookOf(GetMaterial(), Values());
    look.isRaised = !drawn->outline.empty();
    look.castsShadow = CastsShadows();
    look.receivesShadow = ReceivesShadows();
    list.AddVolume(*drawn, 1, look, GetMaterial(), &Values())[0] = toWorld;
}
