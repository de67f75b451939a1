#pragma once
#include "app/settings/CSettingsDataGlobal.h"

// The settings file's content: which version of the game wrote it, and what was chosen.
class CSettingsWrapper {
    DESCRIBED(CSettingsWrapper)

public:
    static std::string CurrentGameVersion(); // "1.4"

    void LoadAllDefaults();
    void ApplyChanges() { Global.Apply(); }
    void OnLoaded() { Global.OnLoaded(); }

    std::string version;
    CSettingsDataGlobal Global; // a part of the file of its own
};
