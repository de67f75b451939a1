/*
 * Merges one list of objects. An authored list is kept; an empty one is filled at build time from
 * the children, so Bake needn't search for them.
 */
#include "engine/scene/CStaticBatcher.h"
#include "engine/CEngineDebug.h"

DESCRIBE(CStaticBatcher, CStaticBatcherBase)
    FIELDS(objects, vertsCount, ignoreDeactivateObject)
END

void CStaticBatcher::OnBuild(BuildContext&) {
    if (objects.empty())
        objects = CollectMeshes();
}

void CStaticBatcher::Bake() {
    if (objects.empty())
        return CEngineDebug::LogError(
            "Nejsou data pro static batching. (Nutne nacist scenu a stisknout button REFRESH ALL)", &GetObject());
    Merge(objects);
}
