#include "engine/bundles/CAssetBundlePaths.h"
#include "platform/storage/Files.h"

const std::string& CAssetBundlePaths::PackagedBundlePath() {
    static const std::string path = Files::PackageFolder() + "/AssetBundles/" + std::string(PlatformName);
    return path;
}

const std::string& CAssetBundlePaths::AssetsBundlePath() {
    static const std::string path = Files::DataFolder() + "/../AssetBundles/" + std::string(PlatformName);
    return path;
}
