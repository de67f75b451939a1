// The phone around the game. What it says comes from its profile.
#pragma once
#include "platform/device/DeviceProfile.h"
#include <string>
#include <string_view>

namespace Device {
bool IsMobile();
int ApiLevel();
std::string AppId();
std::string Installer(); // the shop's app that installed the game; empty when it came by hand
std::string UniqueId();
int MemoryMb();
SystemLanguage Language();
std::string LocaleCode(); // "hi"; empty when unknown

// Only http and https; false: could not.
bool OpenAddress(std::string_view address);
bool LaunchApp(std::string_view id, std::string_view link);

DeviceProfile& Profile();
// device.json again; what it doesn't say is as the phone comes from the shop, in the language of "de_AT.UTF-8"
void ReadProfile(std::string_view locale = "en");
} // namespace Device
