#pragma once
#include "platform/scene/Time.h"
#include <string>
#include <string_view>

namespace COrwynEngine {
constexpr TimePoint epoch{}; // 1970-01-01 00:00 UTC, where Unix times begin

// The game's page in the store that this build is sold in; empty where there is none.
std::string GetStoreURL(std::string_view iosId, std::string_view steamId);
// In the network's own app where it can be started, else in the browser.
void OpenSocialPage(std::string_view urlPageName, std::string_view pageId);
} // namespace COrwynEngine
