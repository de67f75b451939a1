#include "engine/bundles/CLoadingBundleBase.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"

void CLoadingBundleBase::SetResult(EBundleLoadResult newResult, std::string_view fault) {
    result = newResult;
    if (!IsFailure(result))
        return;
    failed = true;
    Log::Warning("Bundle " + ToText(id) + " load ended with " + EnumName(result) + " " + std::string(fault));
}

Routine CLoadingBundleBase::DownloadOrPrepareBundleAsync(std::shared_ptr<CLoadingBundleBase> loader) {
    loader->StartDownload();
    co_await loader->UpdateDownload();
    loader->isPrepared = true;
}

Routine CLoadingBundleBase::Unpack(std::shared_ptr<CLoadingBundleBase> loader) {
    while (!loader->isPrepared && !loader->Failed())
        co_await NextFrame();
    if (loader->Failed())
        co_return;
    std::string fault;
    try {
        co_await loader->UnpackBundle();
    } catch (const std::exception& exception) {
        fault = exception.what();
    }
    if (fault.empty())
        co_return;
    Log::Error(fault);
    loader->SetResult(EBundleLoadResult::UnpackFailed, fault);
}
