#include "app/settings/CSettings.h"

CSettingsDataGlobal& CSettings::Global() {
    static CSettingsDataGlobal global;
    return global;
}
