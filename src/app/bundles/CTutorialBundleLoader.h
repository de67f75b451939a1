#pragma once
#include "engine/bundles/CBundleRequest.h"

// Fetches the rest of the game while the tutorial is played. The connecting screen takes over afterwards.
class CTutorialBundleLoader {
public:
    void StartDownloading();
    bool IsActive() const { return BundleDownloadRequest != nullptr; }
    void DoFinalize() { BundleDownloadRequest = nullptr; }

    std::shared_ptr<CBundleRequest> BundleDownloadRequest;
};
