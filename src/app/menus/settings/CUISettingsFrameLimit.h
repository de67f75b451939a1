#pragma once
#include "app/menus/settings/CUISettingsSelector.h"

// The frame rate. Applied when the menu closes.
class CUISettingsFrameLimit final : public CUISettingsSelector {
    DESCRIBED(CUISettingsFrameLimit)

protected:
    int value() const override;
    std::span<const CSelectorData> data() const override;
    void SaveValue(int newValue) override;
};
