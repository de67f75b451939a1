/*
 * Supplies the quality levels and their storage; stepping and display stay in the base class.
 */
#pragma once
#include "app/menus/settings/CUISettingsSelector.h"

// Applied when the menu closes.
class CUISettingsQuality final : public CUISettingsSelector {
    DESCRIBED(CUISettingsQuality)

protected:
    int value() const override;
    std::span<const CSelectorData> data() const override;
    void SaveValue(int newValue) override;
};
