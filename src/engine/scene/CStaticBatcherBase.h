#pragma once
#include "platform/scene/Component.h"

// Joins what never moves into a few meshes when a mission starts.
class CStaticBatcherBase : public Component {
    DESCRIBED(CStaticBatcherBase)

public:
    static constexpr std::string_view TAG = "SkipStaticBatcher";
    static constexpr int C_VERTSCOUNT_LIMIT = 64000;

    void Init() { Bake(); }
    virtual void Bake() = 0;
    // Every batcher whose object is active.
    static void InitAll();
    // Whether this object may be collected: its tag can forbid it.
    static bool IsMeshForBake(const Transform& transform);

protected:
    // Joins these under the batcher's own object.
    void Merge(const std::vector<Ref<SceneObject>>& objects);
    // The objects below that can be joined, for authored lists that were left out.
    std::vector<Ref<SceneObject>> CollectMeshes() const;
};
