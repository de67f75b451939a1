#pragma once
#include "engine/bundles/CLoadingBundleBase.h"

// Loads a bundle from the bundle server or, on phones, from the game's package. The cache keeps one version of it.
class CLoadingBundleWeb final : public CLoadingBundleBase {
public:
    CLoadingBundleWeb(std::shared_ptr<CBundleInfo> bundleInfo, int id, std::string_view downloadUrl)
        : CLoadingBundleBase(std::move(bundleInfo), id), downloadUrl(downloadUrl) {}

    float DownloadProgress() const override;
    float LoadProgress() const override { return isBundleLoaded ? 1 : 0; }
    void StartDownload() override;
    Routine UpdateDownload() override;
    Routine UnpackBundle() override;
    void Abort() override;

private:
    std::string downloadUrl;
    std::shared_ptr<BundleLoad> webRequest;
    bool isBundleLoaded = false;
};
