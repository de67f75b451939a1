#pragma once
#include <string>

// The bundle server, for ordinary bundles and those with scenes.
namespace CBundleServer {
constexpr const char* ManifestName = "Bundles";
std::string Url(); // of the data folder; the host is configured in CConfigServer
std::string GameVersion();
} // namespace CBundleServer
