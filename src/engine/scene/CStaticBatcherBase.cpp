/*
 * Provides what the batchers share: collecting the objects that may be merged, and merging a list
 * of them. InitAll calls Bake on each batcher it finds, and the derived class decides which lists
 * go to Merge.
 */
#include "engine/scene/CStaticBatcherBase.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Render.h"
#include "platform/scene/Find.h"
#include "platform/scene/Transform.h"

DESCRIBE(CStaticBatcherBase, Component)
END

void CStaticBatcherBase::InitAll() {
    for (CStaticBatcherBase* batcher : Find::All<CStaticBatcherBase>())
        batcher->Bake();
}

// The tag is checked only while collecting; Merge doesn't look at it, so an authored list can
// include tagged objects.
bool CStaticBatcherBase::IsMeshForBake(const Transform& transform) { return transform.GetObject().Tag() != TAG; }

void CStaticBatcherBase::Merge(const std::vector<Ref<SceneObject>>& objects) {
    std::vector<SceneObject*> live;
    // References can be null, and those are dropped here, so the renderer gets only existing
    // objects.
    for (const Ref<SceneObject>& object : objects)
        if (object)
            live.push_back(object.Get());
    Render::MergeStatic(live, GetObject());
}

std::vector<Ref<SceneObject>> CStaticBatcherBase::CollectMeshes() const {
    std::vector<Ref<SceneObject>> objects;
    for (MeshRenderer* renderer : AllInChildren<MeshRenderer>(true))
        if (IsMeshForBake(renderer->GetTransform()))
            objects.push_back(&renderer->GetObject());
    return objects;
}
