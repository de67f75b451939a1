/*
 * Connects the stored quality to a selector with four entries, by casting between EQuality and
 * int.
 */
#include "app/menus/settings/CUISettingsQuality.h"
#include "app/settings/CSettings.h"

DESCRIBE(CUISettingsQuality, CUISettingsSelector)
END

int CUISettingsQuality::value() const { return static_cast<int>(CSettings::Global().Quality()); }
void CUISettingsQuality::SaveValue(int newValue) { CSettings::Global().SetQuality(static_cast<EQuality>(newValue)); }

std::span<const CUISettingsSelector::CSelectorData> CUISettingsQuality::data() const {
    // The ids must equal the numbers of EQuality. The order is that of the buttons, so Ultra is
    // followed by Low. The array is static because the returned span only points to it.
    static constexpr CSelectorData entries[] = {{1, "Menu.Settings.General.Quality.Low"},
                                                {2, "Menu.Settings.General.Quality.Medium"},
                                                {3, "Menu.Settings.General.Quality.High"},
                                                {4, "Menu.Settings.General.Quality.Ultra"}};
    return entries;
}
