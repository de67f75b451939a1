#pragma once
#include "platform/scene/Component.h"

// Merges static objects into a few meshes at the start of a mission.
class CStaticBatcherBase : public Component {
    DESCRIBED(CStaticBatcherBase)

public:
    static constexpr std::string_view TAG = "SkipStaticBatcher";
    static constexpr int C_VERTSCOUNT_LIMIT = 64000;

    void Init() { Bake(); }
    virtual void Bake() = 0;
    // Runs all batchers whose object is active.
    static void InitAll();
    // True if this object may be merged. Its tag can forbid it.
    static bool IsMeshForBake(const Transform& transform);

protected:
    // Merges these objects under the batcher's own object.
    void Merge(const std::vector<Ref<SceneObject>>& objects);
    // The objects below this one that can be merged. Used if no list was authored.
    std::vector<Ref<SceneObject>> CollectMeshes() const;
};
