#pragma once
#include "app/settings/CSettingsDataGlobal.h"

// The device's settings, the same for whoever signs in.
class CSettings {
public:
    static CSettingsDataGlobal& Global();
};
