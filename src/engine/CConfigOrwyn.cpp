/*
 * Describes the scene list and the switches as fields of the asset.
 */
#include "engine/CConfigOrwyn.h"

DESCRIBE(CConfigOrwyn, CScriptableSingleton<CConfigOrwyn>)
    FIELDS(NonBundledScenes, UseBundles, BundleOfflineMode, AllowBundlePAD, EnableLogs, EnableTestMaterials,
           UseResourcesManager)
END
