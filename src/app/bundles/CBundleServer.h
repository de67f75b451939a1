#pragma once
#include <string>

// Where the game's bundles are fetched: the same for ordinary bundles and for those with scenes.
namespace CBundleServer {
constexpr const char* ManifestName = "Bundles";
std::string Url(); // of its data; the server itself is a setting
std::string GameVersion();
} // namespace CBundleServer
