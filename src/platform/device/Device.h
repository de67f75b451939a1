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
void ReadProfile(); // device.json again; without the file, the phone as it comes from the shop
} // namespace Device
