#pragma once
#include "app/settings/CSettingsWrapper.h"

// The settings of this device, shared by all accounts. They are stored in a file, except for two flags in the
// preferences.
class CSettings {
public:
    static constexpr std::string_view USE_AUTH_SERVICE = "useAuthService";
    static constexpr std::string_view APP_FIRST_RUN = "firstRun";
    static constexpr std::string_view JSON_SEPARATOR = "@SEPARATE@";

    // The only instance: listeners stay registered when the settings are loaded.
    static CSettingsWrapper& SettingsData();
    static CSettingsDataGlobal& Global() { return SettingsData().Global; }

    void Init();
    void ApplyChanges(); // and saves them
    void TryLoadFromFile();
    void LoadDefaults(); // and saves them
    void SaveToFile();
    std::string GetPathToConfigFile();

    // Whether to sign in through the phone's game service instead of by the device id.
    static bool UseAuthorizationService();
    static void SetUseAuthorizationService(bool state);
    static bool AppFirstRun(); // true if the game was started before
    static void SetAppFirstRun();

private:
    bool ReadFrom(const std::string& path);

    std::string configFileName = "Graphics.json";
};
