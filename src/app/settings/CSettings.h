#pragma once
#include "app/settings/CSettingsWrapper.h"

// The device's settings, the same for whoever signs in. They lie in one file; two flags lie in the preferences.
class CSettings {
public:
    static constexpr std::string_view USE_AUTH_SERVICE = "useAuthService";
    static constexpr std::string_view APP_FIRST_RUN = "firstRun";
    static constexpr std::string_view JSON_SEPARATOR = "@SEPARATE@";

    // One for the whole process, filled in place: whoever listens to it stays.
    static CSettingsWrapper& SettingsData();
    static CSettingsDataGlobal& Global() { return SettingsData().Global; }

    void Init();
    void ApplyChanges(); // and keeps them
    void TryLoadFromFile();
    void LoadDefaults();
    void SaveToFile();
    std::string GetPathToConfigFile();

    // Sign in through the phone's game service, not by its id.
    static bool UseAuthorizationService();
    static void SetUseAuthorizationService(bool state);
    static bool AppFirstRun(); // whether the first run has been
    static void SetAppFirstRun();

private:
    bool ReadFrom(const std::string& path);

    std::string configFileName = "Graphics.json";
};
