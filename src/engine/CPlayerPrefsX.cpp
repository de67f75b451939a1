/*
 * Wraps the preferences and adds two kinds of values to them: a bool is kept as the int 1 or 0,
 * and a 64-bit number as two ints under the key with a suffix each. The remaining functions pass
 * their arguments straight on.
 */
#include "engine/CPlayerPrefsX.h"
#include "platform/core/Errors.h"
#include "platform/storage/Preferences.h"

namespace {
std::string LowBits(std::string_view key) { return std::string(key) + "_lowBits"; }
std::string HighBits(std::string_view key) { return std::string(key) + "_highBits"; }
} // namespace

bool CPlayerPrefsX::SetString(std::string_view name, std::string_view text) { return Preferences::SetText(name, text); }

bool CPlayerPrefsX::SetInt(std::string_view name, int value) { return Preferences::SetInt(name, value); }

bool CPlayerPrefsX::SetBool(std::string_view name, bool value) { return SetInt(name, value ? 1 : 0); }

void CPlayerPrefsX::SetLong(std::string_view key, int64_t value) {
    auto [low, high] = SplitLong(value);
    // The low half is written first; if that fails, the high half isn't attempted.
    Require(Preferences::SetInt(LowBits(key), low) && Preferences::SetInt(HighBits(key), high),
            "A 64-bit preference could not be stored");
}

std::string CPlayerPrefsX::GetString(std::string_view name, std::string_view defaultValue) {
    return Preferences::GetText(name, defaultValue);
}

int CPlayerPrefsX::GetInt(std::string_view name, int defaultValue) { return Preferences::GetInt(name, defaultValue); }

// Only 1 reads as true; another stored number reads as false.
bool CPlayerPrefsX::GetBool(std::string_view name, bool defaultValue) { return GetInt(name, defaultValue) == 1; }

int64_t CPlayerPrefsX::GetLong(std::string_view key, int64_t defaultValue) {
    // Each half has its own default, so if neither is stored, the two together give defaultValue
    // again.
    auto [low, high] = SplitLong(defaultValue);
    // The unsigned type prevents sign extension: low -1 with high 0 must give 4294967295, but a
    // signed low half would fill the upper bits and give -1.
    auto lowBits = static_cast<uint32_t>(Preferences::GetInt(LowBits(key), low));
    auto highBits = static_cast<uint32_t>(Preferences::GetInt(HighBits(key), high));
    return static_cast<int64_t>(static_cast<uint64_t>(highBits) << 32 | lowBits);
}

CPlayerPrefsX::Halves CPlayerPrefsX::SplitLong(int64_t input) {
    // For 4294967298 the halves are low 2 and high 1; for -1 both are -1.
    return {static_cast<int>(input), static_cast<int>(input >> 32)};
}

bool CPlayerPrefsX::HasKey(std::string_view key) { return Preferences::Has(key); }

void CPlayerPrefsX::DeleteKey(std::string_view key) { Preferences::Remove(key); }

void CPlayerPrefsX::DeleteAll(std::span<const std::string_view> except) { Preferences::Clear(except); }
