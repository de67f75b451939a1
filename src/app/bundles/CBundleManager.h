#pragma once
#include "app/bundles/CLoadingProgressData.h"
#include "engine/bundles/CBundleManagerBase.h"

class BuildContext;

// The game's bundles. A component of the root.
class CBundleManager final : public CBundleManagerBase {
    DESCRIBED(CBundleManager)

public:
    void OnBuild(BuildContext& context); // collects all existing bundles
    std::string GetBundleName(int id) const override;

    // Downloads and unpacks these bundles, with a second attempt if the first one fails. Start it as a routine;
    // `progress` gets its request immediately.
    Routine HandleLoadBundles(std::shared_ptr<CLoadingProgressData> progress, std::vector<int> ids);
    // For downloads that finally failed: the player can only restart.
    static void ShowBundleError(EBundleLoadResult result);
};
