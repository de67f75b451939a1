#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"

class Slider;

// A numeric setting.
class CUISettingsSlider : public CUISettingsElementBase {
    DESCRIBED(CUISettingsSlider)

public:
    void Refresh() override;
    void Slider_OnChange(float newValue); // called by the slider, as authored

protected:
    virtual float savedValue() const = 0;
    virtual void SetValue(float newValue) = 0;

    Ref<Slider> slider; // authored
};
