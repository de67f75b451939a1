#pragma once
#include <string>
#include <string_view>

// Where bundles lie.
namespace CAssetBundlePaths {
constexpr std::string_view PlatformName = "Android";
std::string PackagedBundlePath(); // those that came with the game
std::string AssetsBundlePath();
} // namespace CAssetBundlePaths
