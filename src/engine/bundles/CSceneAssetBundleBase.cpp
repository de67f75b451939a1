/*
 * Answers questions about a bundle's authored list of scenes. A root scene exists only if the list
 * has exactly one name; an empty list gives an empty string without an error.
 */
#include "engine/bundles/CSceneAssetBundleBase.h"
#include "platform/core/Log.h"

DESCRIBE(CSceneAssetBundleBase, CAssetBundleBase)
    FIELDS(containingScenes)
END

bool CSceneAssetBundleBase::ContainsScene(std::string_view name) const { return Contains(containingScenes, name); }

std::string CSceneAssetBundleBase::RootSceneName() const {
    if (IsMultiscene()) {
        Log::Error("You are trying to get scene name from multiscene Bundle");
        return "";
    }
    return containingScenes.empty() ? "" : containingScenes.front();
}
