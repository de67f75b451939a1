#include "engine/bundles/CAssetBundleBase.h"
#include "engine/bundles/CAssetBundlePaths.h"
#include "platform/maths/Maths.h"

DESCRIBE(CAssetBundleBase, Record)
    FIELDS(isLocalBundleOnAndroid, isLocalBundleOnIOs, filename, crc, currentHash128, sizeInKb, dependencies)
END

Hash128 CAssetBundleBase::Hash128() const { return ::Hash128::Parse(currentHash128).value_or(::Hash128()); }

float CAssetBundleBase::CachedSizeInMb() const {
    float megabytes = static_cast<float>(sizeInKb) / 1000.0f;
    return static_cast<float>(RoundHalfEven(static_cast<double>(megabytes) * 10) / 10.0);
}

std::string CAssetBundleBase::fullBundlePath() const { return CAssetBundlePaths::AssetsBundlePath() + "/" + filename; }

std::string CAssetBundleBase::PackagedFilePath() const {
    return CAssetBundlePaths::PackagedBundlePath() + "/" + filename;
}

const std::string& CAssetBundleBase::DownloadPath() {
    if (downloadPath.empty())
        downloadPath = bundleServerUrl() + "/" + gameVersion() + "/" + std::string(CAssetBundlePaths::PlatformName) +
                       "/" + filename;
    return downloadPath;
}
