/*
 * Keeps a slider and a stored number equal in both directions.
 */
#include "app/menus/settings/CUISettingsSlider.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Slider.h"

DESCRIBE(CUISettingsSlider, CUISettingsElementBase)
    FIELDS(slider)
    ATTRIBUTES(NEEDED(slider))
    HANDLERS(Slider_OnChange)
END

void CUISettingsSlider::Refresh() { slider->SetValue(savedValue()); }

void CUISettingsSlider::Slider_OnChange(float newValue) {
    constexpr float least = 0.01f;
    // With 0.5 stored, 0.505 is ignored and 0.52 is saved. This also ends the event that Refresh
    // may cause.
    if (std::abs(newValue - savedValue()) > least)
        SetValue(newValue);
}
