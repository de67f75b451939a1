/*
 * Runs a load as two coroutines over one shared loader. The first downloads and then sets
 * isPrepared; the second polls that flag once per frame and unpacks only if nothing failed. Both
 * report their outcome through SetResult.
 */
#include "engine/bundles/CLoadingBundleBase.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"

void CLoadingBundleBase::SetResult(EBundleLoadResult newResult, std::string_view error) {
    result = newResult;
    if (!IsFailure(result))
        return;
    // Not cleared by later results: a loader that failed once and then gets Running still reports
    // Failed().
    failed = true;
    Log::Warning("Bundle " + ToText(id) + " load ended with " + EnumName(result) + " " + std::string(error));
}

Routine CLoadingBundleBase::DownloadOrPrepareBundleAsync(std::shared_ptr<CLoadingBundleBase> loader) {
    loader->StartDownload();
    co_await loader->UpdateDownload();
    loader->isPrepared = true;
}

Routine CLoadingBundleBase::Unpack(std::shared_ptr<CLoadingBundleBase> loader) {
    // A failure can be set before the first step ends, so it ends the wait as well.
    while (!loader->isPrepared && !loader->Failed())
        co_await NextFrame();
    if (loader->Failed())
        co_return;
    std::string error;
    try {
        co_await loader->UnpackBundle();
    } catch (const std::exception& exception) {
        error = exception.what();
    }
    if (error.empty())
        co_return;
    Log::Error(error);
    loader->SetResult(EBundleLoadResult::UnpackFailed, error);
}
