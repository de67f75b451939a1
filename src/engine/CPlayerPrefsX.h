#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

// Settings stored on this phone. A 64-bit value uses two entries, NAME_lowBits and NAME_highBits.
namespace CPlayerPrefsX {
// These return false if the value couldn't be stored.
bool SetString(std::string_view name, std::string_view text);
bool SetInt(std::string_view name, int value);
bool SetBool(std::string_view name, bool value);
void SetLong(std::string_view key, int64_t value); // throws if the value couldn't be stored

std::string GetString(std::string_view name, std::string_view defaultValue = "");
int GetInt(std::string_view name, int defaultValue = 0);
bool GetBool(std::string_view name, bool defaultValue = false);
int64_t GetLong(std::string_view key, int64_t defaultValue = 0);

struct Halves {
    int lowBits, highBits;
};
Halves SplitLong(int64_t input);

bool HasKey(std::string_view key);
void DeleteKey(std::string_view key);
void DeleteAll(std::span<const std::string_view> except = {});
} // namespace CPlayerPrefsX
