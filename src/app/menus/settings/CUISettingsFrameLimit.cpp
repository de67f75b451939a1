/*
 * Connects the stored frame rate to a selector with three entries.
 */
#include "app/menus/settings/CUISettingsFrameLimit.h"
#include "app/settings/CSettings.h"

DESCRIBE(CUISettingsFrameLimit, CUISettingsSelector)
END

int CUISettingsFrameLimit::value() const { return static_cast<int>(CSettings::Global().Framerate()); }
void CUISettingsFrameLimit::SaveValue(int newValue) {
    CSettings::Global().SetTargetFramerate(static_cast<EFramerate>(newValue));
}

std::span<const CUISettingsSelector::CSelectorData> CUISettingsFrameLimit::data() const {
    // The ids must equal the numbers of EFramerate, because value() and SaveValue() cast between
    // them without a check.
    static constexpr CSelectorData entries[] = {
        {1, "Menu.Settings.General.FPS.30"}, {2, "Menu.Settings.General.FPS.45"}, {3, "Menu.Settings.General.FPS.Max"}};
    return entries;
}
