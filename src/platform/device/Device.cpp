#include "platform/device/Device.h"

DESCRIBE(DeviceProfile)
    FIELDS(screen, notch, homeBar, refreshRate, isMobile, hasMouse, hasGyro, turning, apiLevel, memoryMb, appId,
           installer, uniqueId, language, localeCode)
END

DeviceProfile& Device::Profile() {
    static DeviceProfile profile;
    return profile;
}

void Device::ReadProfile() { Profile() = {}; }

bool Device::IsMobile() { return Profile().isMobile; }

int Device::ApiLevel() { return Profile().apiLevel; }

std::string Device::AppId() { return Profile().appId; }

std::string Device::Installer() { return Profile().installer; }

std::string Device::UniqueId() { return Profile().uniqueId; }

int Device::MemoryMb() { return Profile().memoryMb; }

SystemLanguage Device::Language() { return Profile().language; }

std::string Device::LocaleCode() { return Profile().localeCode; }
