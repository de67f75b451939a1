#pragma once
#include "engine/bundles/CBundleInfo.h"
#include "engine/bundles/EBundleLoadResult.h"
#include "platform/scene/Routine.h"

// One bundle on its way: fetched first, unpacked when its caller says so.
class CLoadingBundleBase {
public:
    // Without an entry for a bundle that nobody knows.
    CLoadingBundleBase(std::shared_ptr<CBundleInfo> bundleInfo, int id) : bundleInfo(std::move(bundleInfo)), id(id) {}
    virtual ~CLoadingBundleBase() = default;

    CAssetBundleBase* OrwynBundle() const { return bundleInfo ? bundleInfo->OrwynBundle.Get() : nullptr; }
    bool IsLoaded() const { return bundleInfo && bundleInfo->IsLoaded(); }

    virtual float DownloadProgress() const = 0; // both 0..1
    virtual float LoadProgress() const = 0;
    virtual EBundleLoadResult Result() const { return result; }
    virtual bool Failed() const { return failed; } // for good
    virtual void StartDownload() = 0;
    virtual Routine UpdateDownload() = 0;
    virtual Routine UnpackBundle() = 0;
    virtual void Abort() = 0;
    virtual void SetResult(EBundleLoadResult newResult, std::string_view fault = "");

    // The whole first step, and the whole second, which waits for the first. Both keep the loader until they end.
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
