/*
 * Chooses the loader that does the work and forwards calls to it. Init, or one of the SetAs
 * methods, must come before StartDownload, UpdateDownload and UnpackBundle, which use the inner
 * loader without a test. Progress, results and Abort also work earlier.
 */
#include "engine/bundles/CLoadingBundleLegacy.h"
#include "engine/CPlatform.h"
#include "engine/bundles/CLoadingBundleLocal.h"
#include "engine/bundles/CLoadingBundleWeb.h"

// The bundle must be known, because OrwynBundle() is null otherwise and its paths are needed here.
void CLoadingBundleLegacy::Init(bool isWebRequest) {
    if (isWebRequest)
        SetAsWebBundle(OrwynBundle()->DownloadPath());
    else if (CPlatform::IsAndroidDevice) // files inside the app's package are loaded like files of the web
        SetAsWebBundle(OrwynBundle()->PackagedFilePath());
    else
        SetAsLocalBundle();
}

void CLoadingBundleLegacy::SetAsWebBundle(std::string_view url) {
    loadingBundle = std::make_unique<CLoadingBundleWeb>(bundleInfo, id, url);
}

void CLoadingBundleLegacy::SetAsLocalBundle() { loadingBundle = std::make_unique<CLoadingBundleLocal>(bundleInfo, id); }

EBundleLoadResult CLoadingBundleLegacy::Result() const {
    return loadingBundle ? loadingBundle->Result() : CLoadingBundleBase::Result();
}

void CLoadingBundleLegacy::Abort() {
    if (loadingBundle)
        loadingBundle->Abort();
}

void CLoadingBundleLegacy::SetResult(EBundleLoadResult result, std::string_view error) {
    // The result lives in one place. Once a loader is wrapped, a result stored here before is no
    // longer visible.
    if (loadingBundle)
        loadingBundle->SetResult(result, error);
    else
        CLoadingBundleBase::SetResult(result, error);
}
