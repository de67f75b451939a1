#pragma once
#include "engine/CScriptableSingleton.h"

// The engine library's own switches.
class CConfigOrwyn final : public CScriptableSingleton<CConfigOrwyn> {
    DESCRIBED(CConfigOrwyn)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigDebug"};

    std::vector<std::string> NonBundledScenes;
    bool UseBundles = true;        // false: none is loaded, and only what lies outside of them is there
    bool BundleOfflineMode = true; // every bundle counts as cached, and none is downloaded
    bool AllowBundlePAD = true;
    bool EnableLogs = false; // names each notification that is scheduled
    bool EnableTestMaterials = false;
    bool UseResourcesManager = false;
};
