#pragma once
#include <span>
#include <string>
#include <string_view>

// Small settings on this device: texts and 32-bit integers, stored by key.
namespace Preferences {

// Saved at the end of the frame. False if they can't be saved.
bool SetText(std::string_view key, std::string_view text);
bool SetInt(std::string_view key, int value);
std::string GetText(std::string_view key, std::string_view fallback = "");
int GetInt(std::string_view key, int fallback = 0);
bool Has(std::string_view key);
void Remove(std::string_view key);
void Clear(std::span<const std::string_view> except = {});
bool Flush(); // saves immediately

} // namespace Preferences
