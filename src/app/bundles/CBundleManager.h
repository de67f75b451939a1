#pragma once
#include "app/bundles/CLoadingProgressData.h"
#include "engine/bundles/CBundleManagerBase.h"

class BuildContext;

// The game's bundles. Lives on the game root.
class CBundleManager final : public CBundleManagerBase {
    DESCRIBED(CBundleManager)

public:
    void OnBuild(BuildContext& context); // takes all bundles that there are
    std::string GetBundleName(int id) const override;

    // Fetches and unpacks these bundles in at most two attempts. Runs on whoever waits; makes its request at once.
    Routine HandleLoadBundles(std::shared_ptr<CLoadingProgressData> progress, std::vector<int> ids);
    // For loads that failed for good. The only way on is a restart.
    static void ShowBundleError(EBundleLoadResult result);
};
