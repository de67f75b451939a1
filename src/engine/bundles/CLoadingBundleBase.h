#pragma once
#include "engine/bundles/CBundleInfo.h"
#include "engine/bundles/EBundleLoadResult.h"
#include "platform/scene/Routine.h"

// Loads one bundle: downloads it, and unpacks it when asked to.
class CLoadingBundleBase {
public:
    // `bundleInfo` is null if the bundle is unknown.
    CLoadingBundleBase(std::shared_ptr<CBundleInfo> bundleInfo, int id) : bundleInfo(std::move(bundleInfo)), id(id) {}
    virtual ~CLoadingBundleBase() = default;

    CAssetBundleBase* OrwynBundle() const { return bundleInfo ? bundleInfo->OrwynBundle.Get() : nullptr; }
    bool IsLoaded() const { return bundleInfo && bundleInfo->IsLoaded(); }

    virtual float DownloadProgress() const = 0; // both 0..1
    virtual float LoadProgress() const = 0;
    virtual EBundleLoadResult Result() const { return result; }
    virtual bool Failed() const { return failed; } // final: there is no further attempt
    virtual void StartDownload() = 0;
    virtual Routine UpdateDownload() = 0;
    virtual Routine UnpackBundle() = 0;
    virtual void Abort() = 0;
    virtual void SetResult(EBundleLoadResult newResult, std::string_view error = "");

    // Two steps, each run as a whole; Unpack waits for the end of the first. Both keep the loader alive.
    static Routine DownloadOrPrepareBundleAsync(std::shared_ptr<CLoadingBundleBase> loader);
    static Routine Unpack(std::shared_ptr<CLoadingBundleBase> loader);

protected:
    std::shared_ptr<CBundleInfo> bundleInfo;
    int id;

private:
    EBundleLoadResult result = EBundleLoadResult::Running;
    bool failed = false;
    bool isPrepared = false;
};
