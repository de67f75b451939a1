#pragma once
#include "data/ids/EBundleId.h"
#include "engine/CScriptableSingleton.h"
#include "engine/bundles/SBundleObject.h"

// What a build ships beside its bundles.
class CConfigBuild final : public CScriptableSingleton<CConfigBuild> {
    DESCRIBED(CConfigBuild)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigBuild"};
    struct CStaticBundleElements {
        DESCRIBED(CStaticBundleElements)
        EBundleId bunde = EBundleId::None;
        std::vector<SBundleObject> objects;
    };
    std::vector<std::string> scenePaths;
    std::vector<CStaticBundleElements> staticBundleLinks;
};
