/*
 * Connects the slider to the stored volume.
 */
#include "app/menus/settings/CUISettingsVolume.h"
#include "app/settings/CSettings.h"
#include "platform/ui/Slider.h"

DESCRIBE(CUISettingsVolume, CUISettingsSlider)
END

float CUISettingsVolume::savedValue() const { return CSettings::Global().Volume(); }

void CUISettingsVolume::SetValue(float newValue) {
    CSettings::Global().SetVolume(newValue);
    // Comes after the saving, so that a change event from here finds no difference.
    slider->SetValue(newValue);
}
