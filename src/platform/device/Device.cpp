#include "platform/device/Device.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/storage/Secret.h"

DESCRIBE(DeviceProfile)
    FIELDS(screen, notch, homeBar, refreshRate, isMobile, hasMouse, hasGyro, turning, apiLevel, memoryMb, appId,
           installer, uniqueId, language, localeCode)
END

DeviceProfile& Device::Profile() {
    static DeviceProfile profile;
    return profile;
}

void Device::ReadProfile() {
    Profile() = {};
    std::optional<Bytes> file = Files::Read(Files::DataFolder() + "/device.json");
    if (!file)
        return;
    std::string why;
    if (!Json::Fill(Profile(), {reinterpret_cast<const char*>(file->data()), file->size()}, &why))
        Log::Warning("device.json: " + why);
}

bool Device::IsMobile() { return Profile().isMobile; }

int Device::ApiLevel() { return Profile().apiLevel; }

std::string Device::AppId() { return Profile().appId; }

std::string Device::Installer() { return Profile().installer; }

std::string Device::UniqueId() { return Profile().uniqueId.empty() ? Secret("device", 32) : Profile().uniqueId; }

int Device::MemoryMb() { return Profile().memoryMb; }

SystemLanguage Device::Language() { return Profile().language; }

std::string Device::LocaleCode() { return Profile().localeCode; }
