/*
 * A slider setting whose two overrides read and store the global volume.
 */
#pragma once
#include "app/menus/settings/CUISettingsSlider.h"

// Applied immediately.
class CUISettingsVolume final : public CUISettingsSlider {
    DESCRIBED(CUISettingsVolume)

protected:
    float savedValue() const override;
    void SetValue(float newValue) override;
};
