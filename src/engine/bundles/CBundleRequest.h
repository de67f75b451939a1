#pragma once
#include "engine/bundles/CLoadingBundleBase.h"

class CBundleManagerBase;

// A set of bundles that is being loaded. Its progress can be read in any frame. An empty set counts as complete.
class CBundleRequest : public std::enable_shared_from_this<CBundleRequest> {
public:
    using Loaders = std::vector<std::shared_ptr<CLoadingBundleBase>>;
    void Init(Loaders bundlesToLoad, Loaders bundlesToDownload, CBundleManagerBase* manager);

    Loaders BundlesToLoad;     // all bundles that aren't loaded yet
    Loaders BundlesToDownload; // those of them that aren't cached

    float SizeToDownloadInMb() const;
    float TotalSizeInMb() const;
    float DownloadProgress() const; // 0..1, by size; at 1, a download may still be running
    float LoadProgress() const;

    EBundleLoadResult Error() const; // None: no error so far
    bool Failed() const;
    bool IsProcessing() const;

    // Each bundle is unpacked after its download. UnpackBundles() ends when all are unpacked or one has failed.
    Routine UnpackBundles();
    void UnpackBundlesNonBlocking();

private:
    Ref<CBundleManagerBase> bundleManager;
};
