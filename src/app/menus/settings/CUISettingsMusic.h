/*
 * A selector with two values and an additional toggle; Init and Refresh extend the base versions
 * to set the toggle to the stored value.
 */
#pragma once
#include "app/menus/settings/CUISettingsSelector.h"

class Toggle;

// Applied immediately.
class CUISettingsMusic final : public CUISettingsSelector {
    DESCRIBED(CUISettingsMusic)

public:
    void Init() override;
    void Refresh() override;

protected:
    int value() const override;
    std::span<const CSelectorData> data() const override;
    void SaveValue(int newValue) override;

private:
    void OnToggled(bool isOn);

    Ref<Toggle> graphicsButton; // authored
};
