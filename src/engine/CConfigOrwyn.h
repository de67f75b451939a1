#pragma once
#include "engine/CScriptableSingleton.h"

// Switches of the engine library.
class CConfigOrwyn final : public CScriptableSingleton<CConfigOrwyn> {
    DESCRIBED(CConfigOrwyn)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigDebug"};

    std::vector<std::string> NonBundledScenes;
    bool UseBundles = true;        // false: no bundle is loaded, only content outside of bundles is available
    bool BundleOfflineMode = true; // true: all bundles count as cached, none is downloaded
    bool AllowBundlePAD = true;
    bool EnableLogs = false; // logs each scheduled notification
    bool EnableTestMaterials = false;
    bool UseResourcesManager = false;
};
