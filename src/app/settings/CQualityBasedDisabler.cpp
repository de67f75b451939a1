/*
 * Switches the authored objects on or off by the current quality, at each enabling and, once
 * OnStart has subscribed, whenever a quality is applied.
 */
#include "app/settings/CQualityBasedDisabler.h"
#include "app/settings/CSettings.h"
#include "platform/core/Log.h"

DESCRIBE(CQualityBasedDisabler, CExtendedBehaviour)
    FIELDS(minimumQualityLevel, maximumQualityLevel, objects)
END

void CQualityBasedDisabler::OnEnable() { OnQualityApply(&CSettings::Global()); }

void CQualityBasedDisabler::OnStart() {
    CSettings::Global().OnQualityApply += Bind<&CQualityBasedDisabler::OnQualityApply>(this);
}

void CQualityBasedDisabler::OnQualityApply(CSettingsDataGlobal* settings) {
    EQuality quality = settings->Quality();
    // Both ends are inclusive: with Medium to High, the objects are hidden on Low and Ultra. A
    // minimum of None sets no lower limit, because None is 0.
    bool shown =
        quality >= minimumQualityLevel && (maximumQualityLevel == EQuality::None || quality <= maximumQualityLevel);
    for (auto& object : objects)
        if (object)
            object->SetActive(shown);
        else
            Log::Error("Na objektu " + std::string(Name()) + " je null v quality dissableru", this);
}
