#pragma once
#include "app/settings/CSettingsDataGlobal.h"

// The content of the settings file: the settings, and the version of the game that wrote them.
class CSettingsWrapper {
    DESCRIBED(CSettingsWrapper)

public:
    static std::string CurrentGameVersion(); // "1.4"

    void LoadAllDefaults();
    void ApplyChanges() { Global.Apply(); }
    void OnLoaded() { Global.OnLoaded(); }

    std::string version;
    CSettingsDataGlobal Global; // stored as a separate JSON text
};
