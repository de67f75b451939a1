#pragma once
#include "platform/scene/Time.h"
#include <string>
#include <string_view>

namespace COrwynEngine {
constexpr TimePoint epoch{}; // 1970-01-01 00:00 UTC, the start of Unix time

// The game's page in the store of this platform; empty if there is none.
std::string GetStoreURL(std::string_view iosId, std::string_view steamId);
// In the network's app if it can be started, otherwise in the browser.
void OpenSocialPage(std::string_view urlPageName, std::string_view pageId);
} // namespace COrwynEngine
