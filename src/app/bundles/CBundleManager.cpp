/*
 * Sorts the game's bundles into ordinary ones and those with scenes, names them, and loads them
 * with one retry. The loading routine never returns a result: it writes each step into the shared
 * progress object, which callers poll. A load ends with either BundleUnpackSuccess or
 * LoadProcessFailed set.
 */
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "engine/bundles/CSceneAssetBundleBase.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Text.h"
#include <algorithm>

DESCRIBE(CBundleManager, CBundleManagerBase)
END

void CBundleManager::OnBuild(BuildContext& context) {
    std::vector<CAssetBundleBase*> all = context.All<CAssetBundleBase>();
    // Sorting puts equal ids side by side, so comparing neighbours is enough: 3, 7, 7 reports the
    // second 7.
    std::ranges::sort(all, {}, &CAssetBundleBase::Id);
    bundles.clear();
    sceneBudnles.clear();
    for (size_t i = 0; i < all.size(); i++) {
        if (i > 0 && all[i]->Id() == all[i - 1]->Id())
            context.Error("two bundles have the id " + ToText(all[i]->Id()), all[i]);
        if (auto* scenes = dynamic_cast<CSceneAssetBundleBase*>(all[i]))
            sceneBudnles.push_back(scenes);
        else
            bundles.push_back(all[i]);
    }
}

std::string CBundleManager::GetBundleName(int id) const {
    // Both enums share one number range, so an ordinary id must not be above ESceneBundleId::None,
    // or it would be named as a scene.
    bool isScene = id > static_cast<int>(ESceneBundleId::None);
    return isScene ? EnumName(static_cast<ESceneBundleId>(id)) : EnumName(static_cast<EBundleId>(id));
}

Routine CBundleManager::HandleLoadBundles(std::shared_ptr<CLoadingProgressData> progress, std::vector<int> ids) {
    for (int attempt = 0; attempt < 2; attempt++) {
        std::shared_ptr<CBundleRequest> request = LoadBundles(ids, false);
        progress->BundleLoadProgress = request;
        // A second attempt starts from zero, so readers can see the progress fall back.
        progress->BundleDownloadSuccess = progress->BundleUnpackSuccess = false;
        do
            co_await EndOfFrame(); // lets the caller read the request before it can finish
        while (request->IsProcessing());
        if (request->Failed())
            continue;
        progress->BundleDownloadSuccess = true;
        co_await request->UnpackBundles();
        if (request->Failed())
            continue;
        progress->BundleUnpackSuccess = true;
        co_await EndOfFrame();
        co_await EndOfFrame();
        co_return;
    }
    // BundleDownloadSuccess can still be true here if only unpacking failed, so callers must check
    // this flag.
    progress->LoadProcessFailed = true;
    co_await EndOfFrame();
}

void CBundleManager::ShowBundleError(EBundleLoadResult result) {
    IBundleHost::Current().ShowRestartDialog("Dialog.Error.BundleLoadError", static_cast<int>(result),
                                             "Dialog.Error.Restart");
}
