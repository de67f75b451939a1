/*
 * Builds the two bundle folders, in the package and beside the data folder, each ending in the
 * platform's name.
 */
#include "engine/bundles/CAssetBundlePaths.h"
#include "platform/storage/Files.h"

std::string CAssetBundlePaths::PackagedBundlePath() {
    return Files::PackageFolder() + "/AssetBundles/" + std::string(PlatformName);
}

std::string CAssetBundlePaths::AssetsBundlePath() {
    return Files::DataFolder() + "/../AssetBundles/" + std::string(PlatformName);
}
