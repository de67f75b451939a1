#pragma once
#include <string>
#include <string_view>

// Where bundles lie.
namespace CAssetBundlePaths {
constexpr std::string_view PlatformName = "Android";
const std::string& PackagedBundlePath(); // those that came with the game
const std::string& AssetsBundlePath();
} // namespace CAssetBundlePaths
