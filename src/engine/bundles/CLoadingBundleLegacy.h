#pragma once
#include "engine/bundles/CLoadingBundleBase.h"

// The loader used by requests. It wraps a loader for web or local files; without one, it only holds a result.
class CLoadingBundleLegacy final : public CLoadingBundleBase {
public:
    using CLoadingBundleBase::CLoadingBundleBase;

    void Init(bool isWebRequest);
    void SetAsWebBundle(std::string_view url);
    void SetAsLocalBundle();

    float DownloadProgress() const override { return loadingBundle ? loadingBundle->DownloadProgress() : 0; }
    float LoadProgress() const override { return loadingBundle ? loadingBundle->LoadProgress() : 0; }
    EBundleLoadResult Result() const override;
    bool Failed() const override { return loadingBundle ? loadingBundle->Failed() : CLoadingBundleBase::Failed(); }
    void StartDownload() override { loadingBundle->StartDownload(); }
    Routine UpdateDownload() override { return loadingBundle->UpdateDownload(); }
    Routine UnpackBundle() override { return loadingBundle->UnpackBundle(); }
    void Abort() override;
    void SetResult(EBundleLoadResult result, std::string_view error = "") override;

private:
    std::unique_ptr<CLoadingBundleBase> loadingBundle;
};
