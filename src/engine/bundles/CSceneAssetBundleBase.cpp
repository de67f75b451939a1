#include "engine/bundles/CSceneAssetBundleBase.h"
#include "platform/core/Log.h"
#include <algorithm>

DESCRIBE(CSceneAssetBundleBase, CAssetBundleBase)
    FIELDS(containingScenes)
END

bool CSceneAssetBundleBase::ContainsScene(std::string_view name) const {
    return std::find(containingScenes.begin(), containingScenes.end(), name) != containingScenes.end();
}

std::string CSceneAssetBundleBase::RootSceneName() const {
    if (IsMultiscene()) {
        Log::Error("You are trying to get scene name from multiscene Bundle");
        return "";
    }
    return containingScenes.empty() ? "" : containingScenes.front();
}
