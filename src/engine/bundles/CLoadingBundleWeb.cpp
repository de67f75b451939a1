/*
 * Fetches a bundle by its URL and hands it to the shared bundle info. StartDownload creates the
 * request, UpdateDownload polls it once per frame, and UnpackBundle takes the bundle out of it, so
 * they must run in this order. DownloadProgress and Abort can be called before the start.
 */
#include "engine/bundles/CLoadingBundleWeb.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"

float CLoadingBundleWeb::DownloadProgress() const {
    if (!webRequest)
        return 0;
    return webRequest->IsDone() ? 1 : webRequest->Progress();
}

void CLoadingBundleWeb::StartDownload() {
    SetResult(EBundleLoadResult::Running);
    const CAssetBundleBase& record = *OrwynBundle();
    // The size is passed in bytes, with 1000 per unit: 250 becomes 250000. The cast comes first so
    // that the product is computed as size_t.
    webRequest =
        Bundles::Fetch(downloadUrl, record.Hash128(), record.Crc(), static_cast<size_t>(record.SizeInKb()) * 1000);
    Log::Warning("BUNDLE-START=" + ToText(id));
}

Routine CLoadingBundleWeb::UpdateDownload() {
    while (!Bundles::IsReady() || !webRequest->IsDone())
        co_await NextFrame();
    if (webRequest->Result() == HttpResult::Ok) {
        SetResult(EBundleLoadResult::Downloaded);
    } else {
        Log::Error("Error when loading bundle from " + downloadUrl + " e:'" + webRequest->ErrorText() + "'");
        SetResult(EBundleLoadResult::NetworkError);
    }
    Log::Warning("BUNDLE-END=" + ToText(id));
}

Routine CLoadingBundleWeb::UnpackBundle() {
    SetResult(EBundleLoadResult::Running);
    // If the bundle is already loaded, it is kept and nothing is taken from the request.
    if (!IsLoaded()) {
        Bundle* bundle = webRequest->Take();
        // A request that ended with Ok can still yield no bundle, which counts as a failure to
        // unpack.
        if (!bundle) {
            SetResult(EBundleLoadResult::UnpackFailed);
            co_return;
        }
        isBundleLoaded = true;
        bundleInfo->SetBundle(bundle);
    }
    SetResult(EBundleLoadResult::Done);
}

void CLoadingBundleWeb::Abort() {
    if (webRequest)
        webRequest->Abort();
}
