/*
 * Keeps one profile of the simulated phone and answers questions about the device from it.
 * ReadProfile rebuilds it in layers: defaults first, then the language of the locale, then the
 * values of device.json. The other functions read the profile at each call, so a change through
 * Profile() shows at once.
 */
#include "platform/device/Device.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/storage/Secret.h"

DESCRIBE(DeviceProfile)
    FIELDS(screen, notch, homeBar, refreshRate, isMobile, hasGyro, turning, apiLevel, memoryMb, appId, installer,
           uniqueId, language, localeCode)
END

namespace {
constexpr std::pair<std::string_view, SystemLanguage> languages[] = {
    {"cs", SystemLanguage::Czech},      {"de", SystemLanguage::German},     {"en", SystemLanguage::English},
    {"es", SystemLanguage::Spanish},    {"fr", SystemLanguage::French},     {"hi", SystemLanguage::Unknown},
    {"hu", SystemLanguage::Hungarian},  {"id", SystemLanguage::Indonesian}, {"it", SystemLanguage::Italian},
    {"ja", SystemLanguage::Japanese},   {"ko", SystemLanguage::Korean},     {"pl", SystemLanguage::Polish},
    {"pt", SystemLanguage::Portuguese}, {"ro", SystemLanguage::Romanian},   {"ru", SystemLanguage::Russian},
    {"sk", SystemLanguage::Slovak},     {"tr", SystemLanguage::Turkish},    {"uk", SystemLanguage::Ukrainian},
    {"vi", SystemLanguage::Vietnamese}, {"zh", SystemLanguage::Chinese},
};

// An unknown language changes nothing.
void Speak(DeviceProfile& phone, std::string_view locale) {
    // Cuts off country, encoding and variant: "de_AT.UTF-8" becomes "de". Without any of these
    // marks, the whole text is the code.
    const std::string_view code = locale.substr(0, locale.find_first_of("_.@"));
    if (auto* known = FindIn(languages, code, &std::pair<std::string_view, SystemLanguage>::first)) {
        // The two can differ in detail: for "hi", the language is Unknown, but the code is still
        // "hi".
        phone.language = known->second;
        phone.localeCode = code;
    }
}
} // namespace

DeviceProfile& Device::Profile() {
    static DeviceProfile profile;
    return profile;
}

void Device::ReadProfile(std::string_view locale) {
    Profile() = {};
    // Must come before the file is read, so that a language given there wins over the locale.
    Speak(Profile(), locale);
    std::optional<Bytes> file = Files::Read(Files::DataFolder() + "/device.json");
    // Without a file, the defaults and the locale's language stay.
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

// An id in the profile wins, so tests can set a fixed one.
std::string Device::UniqueId() { return Profile().uniqueId.empty() ? Secret("device", 32) : Profile().uniqueId; }

int Device::MemoryMb() { return Profile().memoryMb; }

SystemLanguage Device::Language() { return Profile().language; }

std::string Device::LocaleCode() { return Profile().localeCode; }
