#pragma once
#include "engine/bundles/CBundleRequest.h"

// Progress of loading bundles: written by CBundleManager::HandleLoadBundles, read every frame by the waiting screen.
class CLoadingProgressData {
public:
    std::shared_ptr<CBundleRequest> BundleLoadProgress; // of the current attempt; null before the first
    bool LoadProcessFailed = false;                     // after the last attempt
    bool BundleDownloadSuccess = false;
    bool BundleUnpackSuccess = false; // all bundles are loaded

    float SizeToDownloadInMb() const;
    float BundleDownloadProgress() const; // 0 to 1
    bool BundleDownloadProcessing() const;
    float BundleUnpackProgress() const; // 0 to 1
};
