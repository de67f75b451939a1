/*
 * Holds the build settings as a single authored asset, including lists of objects that are each
 * tied to a bundle id.
 */
#pragma once
#include "data/ids/EBundleId.h"
#include "engine/CScriptableSingleton.h"
#include "engine/bundles/SBundleObject.h"

class Sprite;

// Build settings.
class CConfigBuild final : public CScriptableSingleton<CConfigBuild> {
    DESCRIBED(CConfigBuild)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigBuild"};
    struct CStaticBundleElements {
        DESCRIBED(CStaticBundleElements)
        EBundleId bunde = EBundleId::None;
        std::vector<SBundleObject> objects;
    };
    Ref<Sprite> icon; // shown outside the game
    std::vector<std::string> scenePaths;
    // Nothing here stops two elements from naming the same bundle.
    std::vector<CStaticBundleElements> staticBundleLinks;
};
