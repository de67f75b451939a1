#pragma once
#include "engine/bundles/CLoadingBundleBase.h"

// Loads a bundle from the game's package, if that is a folder with files.
class CLoadingBundleLocal final : public CLoadingBundleBase {
public:
    CLoadingBundleLocal(std::shared_ptr<CBundleInfo> bundleInfo, int id);

    float DownloadProgress() const override { return 1; }
    float LoadProgress() const override;
    void StartDownload() override { SetResult(EBundleLoadResult::Running); }
    Routine UpdateDownload() override;
    Routine UnpackBundle() override;
    void Abort() override {}

private:
    std::shared_ptr<BundleLoad> request;
};
