/*
 * Opens a bundle directly from a file of the package, so the download step transfers nothing and
 * reports Downloaded at once. A missing file is recorded as a failure during construction; that
 * flag outlasts the Running set by StartDownload, so Unpack in the base class stops before opening
 * anything.
 */
#include "engine/bundles/CLoadingBundleLocal.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"

CLoadingBundleLocal::CLoadingBundleLocal(std::shared_ptr<CBundleInfo> bundleInfo, int id)
    : CLoadingBundleBase(std::move(bundleInfo), id) {
    std::string path = OrwynBundle()->PackagedFilePath();
    if (Files::Exists(path))
        return;
    Log::Warning("FileDontExist " + path);
    SetResult(EBundleLoadResult::FileDontExist);
}

float CLoadingBundleLocal::LoadProgress() const {
    if (!request)
        return 0;
    return request->IsDone() ? 1 : request->Progress();
}

Routine CLoadingBundleLocal::UpdateDownload() {
    SetResult(EBundleLoadResult::Downloaded);
    co_return;
}

Routine CLoadingBundleLocal::UnpackBundle() {
    SetResult(EBundleLoadResult::Running);
    if (!IsLoaded()) {
        request = Bundles::Open(OrwynBundle()->PackagedFilePath(), OrwynBundle()->Crc());
        co_await request;
        bundleInfo->SetBundle(request->Take());
    }
    // Success is judged by the bundle info after the attempt, which covers both a fresh load and a
    // bundle that was loaded before.
    SetResult(IsLoaded() ? EBundleLoadResult::Done : EBundleLoadResult::InvalidBundle);
}
