#pragma once
#include <string>

// Where the game's bundles are fetched: the same for ordinary bundles and for those with scenes.
namespace CBundleServer {
constexpr const char* ManifestName = "Bundles";
constexpr const char* BUNDLE_SERVER_CDN_URL = "https://cdn.orwyn.example/Data";
std::string GameVersion();
} // namespace CBundleServer
