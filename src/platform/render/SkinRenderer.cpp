#include "platform/render/SkinRenderer.h"
#include "platform/render/DrawList.h"
#include "platform/render/VolumeLooks.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(SkinRenderer, MeshRenderer)
    FIELDS(bones)
END

void SkinRenderer::SetShape(int index, float weight) {
    if (index < 0)
        return;
    if (shapeWeights.size() <= static_cast<size_t>(index))
        shapeWeights.resize(static_cast<size_t>(index) + 1);
    if (shapeWeights[static_cast<size_t>(index)] == weight)
        return;
    shapeWeights[static_cast<size_t>(index)] = weight;
    isShaped = false;
}

// The mesh with its shapes mixed in; the shared one when there are none.
const Mesh* SkinRenderer::Shaped() {
    const Mesh* shared = GetMesh();
    if (!shared || shapeWeights.empty() || shared->shapes.empty())
        return shared;
    if (isShaped)
        return shaped.get();
    if (!shaped)
        shaped.reset(shared->Copy());
    shaped->positions = shared->positions;
    for (size_t s = 0; s < std::min(shapeWeights.size(), shared->shapes.size()); s++)
        for (size_t i = 0; i < std::min(shaped->positions.size(), shared->shapes[s].size()); i++)
            shaped->positions[i] += shared->shapes[s][i] * (shapeWeights[s] / 100);
    shaped->MarkChanged();
    isShaped = true;
    return shaped.get();
}

void SkinRenderer::Collect(DrawList& list) {
    const Mesh* drawn = Shaped();
    if (!drawn || drawn->positions.empty())
        return;
    if (bones.empty() || drawn->restPoses.empty())
        return MeshRenderer::Collect(list);
    const Mat4& place = GetTransform().ToWorld();
    float reach = Length(place.Direction(drawn->bounds.Extent())) * 1.5f; // arms stretch out of the bounds at rest
    if (!list.View().Sees(place.Point(drawn->bounds.Center()), reach))
        return;
    VolumeLook look = LookOf(GetMaterial(), Values());
    look.isFigure = true;
    look.castsShadow = CastsShadows();
    look.getsShadow = GetsShadows();
    auto places = list.AddVolume(*drawn, drawn->restPoses.size(), look, GetMaterial(), &Values());
    for (size_t i = 0; i < places.size(); i++) {
        const Transform* bone = i < bones.size() ? bones[i].Get() : nullptr;
        places[i] = bone ? bone->ToWorld() * drawn->restPoses[i] : place;
    }
}
