#pragma once
#include "app/menus/settings/CUISettingsSlider.h"

// Heard under the finger.
class CUISettingsVolume final : public CUISettingsSlider {
    DESCRIBED(CUISettingsVolume)

protected:
    float savedValue() const override;
    void SetValue(float newValue) override;
};
