/*
 * Requests the menu and first chapter bundles in one list, which can mix scene and ordinary ids
 * because they share a number range.
 */
#include "app/bundles/CTutorialBundleLoader.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"

void CTutorialBundleLoader::StartDownloading() {
    const std::vector<int> bundles = {int(ESceneBundleId::Chapter1), int(ESceneBundleId::CrateOpening),
                                      int(EBundleId::Chapter1Core),  int(EBundleId::Equpment),
                                      int(EBundleId::MainMenuCore),  int(EBundleId::OrwynEngine)};
    constexpr bool oneAfterAnother = true;
    // Keeping the request makes IsActive true until DoFinalize drops it.
    BundleDownloadRequest = IBundleHost::Current().GetBundleManager().LoadBundles(bundles, oneAfterAnother);
}
