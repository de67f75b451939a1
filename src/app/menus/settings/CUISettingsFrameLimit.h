#pragma once
#include "app/menus/settings/CUISettingsSelector.h"

// How many pictures a second, as the sheet begins to close.
class CUISettingsFrameLimit final : public CUISettingsSelector {
    DESCRIBED(CUISettingsFrameLimit)

protected:
    int value() const override;
    std::span<const CSelectorData> data() const override;
    void SaveValue(int newValue) override;
};
