/*
 * Loads, applies and saves the device settings, which live in one static CSettingsWrapper. The
 * file holds two JSON texts with a separator between them: first the wrapper's own fields, then
 * the global settings. Init runs CScreen::Init before loading, because applying the quality reads
 * the width and height from CScreen. If the file is missing or can't be read, defaults are set and
 * written at once.
 */
#include "app/settings/CSettings.h"
#include "app/CScreen.h"
#include "engine/CPlayerPrefsX.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"

CSettingsWrapper& CSettings::SettingsData() {
    static CSettingsWrapper data;
    return data;
}

void CSettings::Init() {
    CScreen::Init();
    TryLoadFromFile();
}

std::string CSettings::GetPathToConfigFile() {
    std::string folder = Files::DataFolder() + "/Config";
    Files::MakeFolder(folder);
    return folder + "/" + configFileName;
}

void CSettings::TryLoadFromFile() {
    std::string path = GetPathToConfigFile();
    // Reading keeps the value of any field that the file lacks, so without this reset a reload
    // would mix in old values.
    SettingsData().Global.Forget();
    if (!Files::Exists(path)) {
        LoadDefaults();
    } else if (!ReadFrom(path)) {
        Log::Error("Cant read json - reseting");
        SettingsData().Global.Forget();
        LoadDefaults();
    }
    // Needed after defaults too: they leave the music at None, which this turns into On.
    SettingsData().OnLoaded();
    SettingsData().ApplyChanges();
}

bool CSettings::ReadFrom(const std::string& path) {
    std::optional<Bytes> bytes = Files::Read(path);
    std::string_view text = bytes ? AsText(*bytes) : "";
    size_t middle = text.find(JSON_SEPARATOR);
    // The order matters: the global part is read only after the separator was found and the first
    // part was accepted.
    return middle != text.npos && Json::IsObject(text.substr(0, middle)) &&
           Json::Fill(SettingsData(), text.substr(0, middle)) &&
           SettingsData().Global.Deserialize(text.substr(middle + JSON_SEPARATOR.size()));
}

void CSettings::LoadDefaults() {
    SettingsData().LoadAllDefaults();
    SaveToFile();
}

void CSettings::SaveToFile() {
    std::string text = Json::Write(SettingsData());
    text += JSON_SEPARATOR;
    text += SettingsData().Global.GetSerialized();
    Files::Write(GetPathToConfigFile(), AsBytes(text));
}

void CSettings::ApplyChanges() {
    SettingsData().ApplyChanges();
    SaveToFile();
}

bool CSettings::UseAuthorizationService() { return CPlayerPrefsX::GetBool(USE_AUTH_SERVICE); }
void CSettings::SetUseAuthorizationService(bool state) { CPlayerPrefsX::SetBool(USE_AUTH_SERVICE, state); }
bool CSettings::AppFirstRun() { return CPlayerPrefsX::GetBool(APP_FIRST_RUN); }
void CSettings::SetAppFirstRun() { CPlayerPrefsX::SetBool(APP_FIRST_RUN, true); }
