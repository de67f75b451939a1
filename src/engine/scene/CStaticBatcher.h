#pragma once
#include "engine/scene/CStaticBatcherBase.h"

// Merges the meshes of one list of objects.
class CStaticBatcher final : public CStaticBatcherBase {
    DESCRIBED(CStaticBatcher)

public:
    void Bake() override;
    void OnBuild(BuildContext& context);

private:
    // authored
    std::vector<Ref<SceneObject>> objects;
    int vertsCount = 0;
    bool ignoreDeactivateObject = false;
};
