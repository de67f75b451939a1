/*
 * Converts settings to and from JSON. Fields that can't be filled only cause a warning;
 * Deserialize fails just for text that isn't a JSON object.
 */
#include "app/settings/CSettingsData.h"
#include "platform/core/Log.h"
#include "platform/storage/Json.h"

DESCRIBE(CSettingsData)
END

bool CSettingsData::Deserialize(std::string_view json) {
    std::string why;
    if (!Json::Fill(*this, json, &why))
        Log::Warning("Settings: " + why);
    return Json::IsObject(json);
}

std::string CSettingsData::GetSerialized() const { return Json::Write(*this); }
