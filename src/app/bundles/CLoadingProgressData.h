#pragma once
#include "engine/bundles/CBundleRequest.h"

// How far a load of bundles is: CBundleManager::HandleLoadBundles writes it, the waiting screen reads it every frame.
class CLoadingProgressData {
public:
    std::shared_ptr<CBundleRequest> BundleLoadProgress; // of the present attempt; none before the first
    bool LoadProcessFailed = false;                     // the last attempt has failed
    bool BundleDownloadSuccess = false;
    bool BundleUnpackSuccess = false; // all is there

    float SizeToDownloadInMb() const;
    float BundleDownloadProgress() const; // 0..1
    bool BundleDownloadProcessing() const;
    float BundleUnpackProgress() const; // 0..1
};
