// Properties of the phone, from its profile, and functions that the phone provides.
#pragma once
#include "platform/device/DeviceProfile.h"
#include <string>
#include <string_view>

namespace Device {
bool IsMobile();
int ApiLevel();
std::string AppId();
std::string Installer(); // the store app that installed the game; empty if it was installed by hand
std::string UniqueId();
int MemoryMb();
SystemLanguage Language();
std::string LocaleCode(); // for example "hi"; empty if unknown

// Opens http and https addresses only. False if it fails.
bool OpenAddress(std::string_view address);
bool LaunchApp(std::string_view id, std::string_view link);

DeviceProfile& Profile();
// Reads device.json again. Missing values get their defaults; the default language is that of `locale`, such as
// "de_AT.UTF-8".
void ReadProfile(std::string_view locale = "en");
} // namespace Device
