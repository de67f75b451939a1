/*
 * Merges several groups of objects, with one Merge call for each group. If no group was authored,
 * the build creates a single one from all the children that may be merged, and Bake then uses it.
 */
#include "engine/scene/CStaticBatcherAutomatic.h"
#include "engine/CEngineDebug.h"

using CBatcherData = CStaticBatcherAutomatic::CBatcherData;
DESCRIBE(CBatcherData)
    FIELDS(gameObjects)
END

DESCRIBE(CStaticBatcherAutomatic, CStaticBatcherBase)
    FIELDS(divisionMode, batcherData)
END

void CStaticBatcherAutomatic::OnBuild(BuildContext&) {
    if (batcherData.empty())
        batcherData.push_back({CollectMeshes()});
}

void CStaticBatcherAutomatic::Bake() {
    if (batcherData.empty())
        return CEngineDebug::LogError("Autamoatic static batcher je prázdný!");
    for (const CBatcherData& group : batcherData)
        Merge(group.gameObjects);
}
