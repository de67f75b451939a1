#pragma once
#include <span>
#include <string>
#include <string_view>

// Small things that the player's device remembers: texts and 32-bit integers under a key.
namespace Preferences {

// On their way to the disk at the end of the frame. False: they cannot be stored.
bool SetText(std::string_view key, std::string_view text);
bool SetInt(std::string_view key, int value);
std::string GetText(std::string_view key, std::string_view fallback = "");
int GetInt(std::string_view key, int fallback = 0);
bool Has(std::string_view key);
void Remove(std::string_view key);
void Clear(std::span<const std::string_view> except = {});
bool Flush(); // on disk now

} // namespace Preferences
