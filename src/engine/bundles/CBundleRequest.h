#pragma once
#include "engine/bundles/CLoadingBundleBase.h"

class CBundleManagerBase;

// A set of bundles on its way. Whoever asked for them reads its progress in any frame; an empty one is complete.
class CBundleRequest : public std::enable_shared_from_this<CBundleRequest> {
public:
    using Loaders = std::vector<std::shared_ptr<CLoadingBundleBase>>;
    void Init(Loaders bundlesToLoad, Loaders bundlesToDownload, CBundleManagerBase* manager);

    Loaders BundlesToLoad;     // one for each bundle that is not loaded yet
    Loaders BundlesToDownload; // those of them that are not in the cache

    float SizeToDownloadInMb() const;
    float TotalSizeInMb() const;
    float DownloadProgress() const; // 0..1, by size. At 1 a download may still have to end
    float LoadProgress() const;

    EBundleLoadResult Error() const; // None while all goes well
    bool Failed() const;
    bool IsProcessing() const;

    // Each waits for its own download. The first form ends when all are unpacked, or one has failed.
    Routine UnpackBundles();
    void UnpackBundlesNonBlocking();

private:
    Ref<CBundleManagerBase> bundleManager;
};
