#pragma once
#include <string>
#include <string_view>

// Folders of the bundles.
namespace CAssetBundlePaths {
constexpr std::string_view PlatformName = "Android";
std::string PackagedBundlePath(); // bundles included in the game's package
std::string AssetsBundlePath();
} // namespace CAssetBundlePaths
