/*
 * Sums up the loaders of a request into one size, progress and result, and unpacks their bundles.
 * Nothing is stored: each query goes through the loaders again, so it shows their state at that
 * moment. Sizes are the rounded megabytes of the records, and loaders without a record are left
 * out of them.
 */
#include "engine/bundles/CBundleRequest.h"
#include "engine/bundles/CBundleManagerBase.h"
#include <algorithm>

namespace {
using Loaders = CBundleRequest::Loaders;

float SizeOf(const Loaders& loaders) {
    float size = 0;
    for (auto& loader : loaders)
        if (CAssetBundleBase* bundle = loader->OrwynBundle())
            size += bundle->CachedSizeInMb();
    return size;
}

// Weights each loader by size: 3 MB at 0.5 and 1 MB at 1 give 2.5 / 4 = 0.625. A total of 0 counts
// as complete, which also happens if all sizes round to 0.
float ProgressOf(const Loaders& loaders, float (CLoadingBundleBase::*progress)() const) {
    float size = SizeOf(loaders), done = 0;
    if (!(size > 0))
        return 1;
    for (auto& loader : loaders)
        if (CAssetBundleBase* bundle = loader->OrwynBundle())
            done += ((*loader).*progress)() * bundle->CachedSizeInMb();
    return Clamp01(done / size);
}

// A free function with a shared pointer, so that the running routine owns the request; a member
// routine would hold only `this`.
Routine UnpackAll(std::shared_ptr<CBundleRequest> request) {
    for (auto& loader : request->BundlesToLoad) {
        if (loader->IsLoaded())
            continue;
        co_await CLoadingBundleBase::Unpack(loader);
        // Checked after each bundle, so those behind a failed one aren't unpacked.
        if (request->Error() != EBundleLoadResult::None)
            co_return;
    }
}
} // namespace

void CBundleRequest::Init(Loaders bundlesToLoad, Loaders bundlesToDownload, CBundleManagerBase* manager) {
    BundlesToLoad = std::move(bundlesToLoad);
    BundlesToDownload = std::move(bundlesToDownload);
    bundleManager = manager;
}

float CBundleRequest::SizeToDownloadInMb() const { return SizeOf(BundlesToDownload); }

float CBundleRequest::TotalSizeInMb() const { return SizeOf(BundlesToLoad); }

float CBundleRequest::DownloadProgress() const {
    return ProgressOf(BundlesToDownload, &CLoadingBundleBase::DownloadProgress);
}

float CBundleRequest::LoadProgress() const { return ProgressOf(BundlesToLoad, &CLoadingBundleBase::LoadProgress); }

// With several failures, the first in loading order is returned.
EBundleLoadResult CBundleRequest::Error() const {
    for (auto& loader : BundlesToLoad)
        if (IsFailure(loader->Result()))
            return loader->Result();
    return EBundleLoadResult::None;
}

bool CBundleRequest::Failed() const {
    return Error() != EBundleLoadResult::None ||
           std::ranges::any_of(BundlesToLoad, [](auto& loader) { return loader->Failed(); });
}

bool CBundleRequest::IsProcessing() const {
    return !Failed() && std::ranges::any_of(
                            BundlesToLoad, [](auto& loader) { return loader->Result() == EBundleLoadResult::Running; });
}

// The request must be owned by a shared pointer, as the one from LoadBundles is; otherwise
// shared_from_this() throws.
Routine CBundleRequest::UnpackBundles() { return UnpackAll(shared_from_this()); }

void CBundleRequest::UnpackBundlesNonBlocking() {
    // Starts a routine for each bundle without waiting, so a failure doesn't keep the others from
    // starting. Without a manager nothing starts.
    for (auto& loader : BundlesToLoad)
        if (bundleManager && !loader->IsLoaded())
            bundleManager->StartRoutine(CLoadingBundleBase::Unpack(loader));
}
