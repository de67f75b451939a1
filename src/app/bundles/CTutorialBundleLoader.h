#pragma once
#include "engine/bundles/CBundleRequest.h"

// Downloads the rest of the game during the tutorial. The connecting screen takes the download over.
class CTutorialBundleLoader {
public:
    void StartDownloading();
    bool IsActive() const { return BundleDownloadRequest != nullptr; }
    void DoFinalize() { BundleDownloadRequest = nullptr; }

    std::shared_ptr<CBundleRequest> BundleDownloadRequest;
};
