/*
 * Declares a batcher that keeps its objects in groups. OnBuild supplies a group if none exists,
 * and Bake merges whatever groups are there; the accessors only read them.
 */
#pragma once
#include "engine/scene/CStaticBatcherBase.h"

// Merges the meshes of several groups of objects, each separately.
class CStaticBatcherAutomatic final : public CStaticBatcherBase {
    DESCRIBED(CStaticBatcherAutomatic)

public:
    INNER_ENUM(EDivisionMode, int32_t, Binary = 0, Weighted = 1)
    struct CBatcherData {
        DESCRIBED(CBatcherData)
        std::vector<Ref<SceneObject>> gameObjects;
    };

    void Bake() override;
    void OnBuild(BuildContext& context);
    int BatcherDataCount() const { return static_cast<int>(batcherData.size()); }
    // Refers to the batcher's own list, so it is valid only as long as the batcher.
    const std::vector<CBatcherData>& BatcherData() const { return batcherData; }

private:
    // authored
    EDivisionMode divisionMode = EDivisionMode::Binary;
    std::vector<CBatcherData> batcherData;
};
