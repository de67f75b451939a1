#pragma once
#include "engine/bundles/CAssetBundleBase.h"

// A bundle that holds scenes.
class CSceneAssetBundleBase : public CAssetBundleBase {
    DESCRIBED(CSceneAssetBundleBase)

public:
    const std::vector<std::string>& ContainingScenes() const { return containingScenes; }
    bool IsMultiscene() const { return containingScenes.size() > 1; }
    bool ContainsScene(std::string_view name) const;
    std::string RootSceneName() const; // empty, with an error in the log, if it contains several

protected:
    // authored
    std::vector<std::string> containingScenes;
};
